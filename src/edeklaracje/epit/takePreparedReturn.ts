import { XMLUtil } from '#data/XMLUtil';
import { FaultVO } from '#lib/FaultVO';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { noteLastIncome } from '#pit/lastIncome';
import { TwojEpitResult } from '#pit/TwojEpitResult';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { readCostKind } from '#przychody/costKinds';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { base64decode } from '#util/conversions';
import { chooseFound } from './chooseFound';
import { compareTyped } from './compareTyped';
import type { PreparedReturn, PreparedReturns } from './PreparedReturn';

/**
 * Fills the return with one of those that the server found; false when the user has decided against all of them, or has left in
 * the meantime.
 */
export async function takePreparedReturn(dane: DaneKreatora, answer: PreparedReturns, hasLeft: () => boolean): Promise<boolean> {
  if (!(await acceptWarnings(answer))) return false;
  if (!answer.dataPity?.length) throw new FaultVO(100, T.twojEpitBrakPitow, 'Nie wczytano deklaracji');
  const message = `${T.twojEpitResultInfoAlert}<br><br>${answer.dataPity[0].loginData}`;
  const chosen = await chooseFound(message, answer.dataPity, nameOf);
  if (!chosen || hasLeft()) return false;
  try {
    const prepared = new DaneKreatora();
    readReturn(chosen, prepared);
    const keepTyped = await compareTyped(dane, prepared);
    if (hasLeft()) return false;
    const { sposobOpodatowania, twojEpitMalzonekCheck, twojEpitMalzonekInput, twojEpitPodatnikCheck, twojEpitPodatnikInput } =
      dane;
    readReturn(chosen, dane);
    if (prepared.kwotaPoprzedniRok) noteLastIncome(dane, prepared.kwotaPoprzedniRok);
    keepTyped();
    for (const income of [...dane.przychodyPodatnik.source, ...dane.przychodyMalzonek.source]) {
      if (income.typ === DanePrzychody.TYP_PIT_11) readCostKind(income, dane.Rok!);
    }
    const { OPP_CONFIG: opp } = Config;
    if (opp?.id) Object.assign(dane, { opp: opp.id, opp_cel_szczegolowy: opp.cel, opp_cel_staly: opp.cel_staly });
    dane.sposobOpodatowania = sposobOpodatowania;
    const { result: _, ...about } = chosen;
    dane.twojEpitResult = Object.assign(new TwojEpitResult(), about, {
      warnings: answer.warnings,
      // Pages make it for both, whoever takes part.
      podatnikInput: (twojEpitPodatnikCheck && twojEpitPodatnikInput) || undefined,
      malzonekInput: (twojEpitMalzonekCheck && twojEpitMalzonekInput) || undefined,
    });
  } catch (error) {
    console.error('takePreparedReturn', (error as Error).message);
    Stats.trackActionEvent(StatEvents.KAVEL_ID_ERROR, 'epit');
    throw new FaultVO(FaultVO.STATUS_INTERNAL_SERVER_ERROR, T.twojEpitError500);
  }
  Stats.trackEvent(StatEvents.TWOJEPIT_SUCCESS);
  Stats.trackActionEvent(StatEvents.KAVEL_ID_SUCCESS, 'epit');
  return true;
}

/** Reads a prepared return into a record. */
export function readReturn({ result }: PreparedReturn, dane: DaneKreatora): void {
  const refuse = (fault: FaultVO) => {
    throw fault;
  };
  XMLUtil.deserializeXML(base64decode(result), ({ data }) => XMLUtil.normalizeResult(data, dane), refuse);
}

async function acceptWarnings({ warnings = [] }: PreparedReturns): Promise<boolean> {
  const [warning] = warnings;
  if (!warning) return true;
  Stats.trackEvent(StatEvents.TWOJEPIT_WARNING);
  Stats.trackActionEvent(StatEvents.KAVEL_ID_ERROR, 'epit');
  const { data, errorMessage } = warning;
  const isAccepted = await Dialogs.confirm(errorMessage, {
    title: typeof data === 'string' ? data : T.warning,
    ok: 'Rozumiem, kontynuuj',
    no: 'Wypełnię PIT samodzielnie',
    html: false,
    style: MessageStyle.STYLE_WARNING,
    cancelable: false,
  });
  if (!isAccepted) Stats.trackEvent(StatEvents.TWOJEPIT_CANCEL);
  return Boolean(isAccepted);
}

function nameOf({ symbol }: PreparedReturn): string {
  const name = ZelvoUtils.deklName(symbol);
  return name.startsWith('PIT') ? name : '';
}
