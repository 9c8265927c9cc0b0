import { ValidationUtil } from '#checks/ValidationUtil';
import { beginByItself } from '#model/isChanged';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { countsAny, kindsWith } from '#pit/incomeKinds';
import { genitiveOf, type Osoba } from '#pit/OsobaRozliczenia';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import type { KreatorController } from './KreatorController';

const [BY_NIP, BY_PESEL] = [1, 2];
const KNOWN_BY_NIP = kindsWith('nip');
const FARM: readonly string[] = kindsWith('farm');

/** A person with a business, or with a report on related parties, is known by the NIP: takes the one that is there, or asks for it. */
export function checkNIP(kreator: KreatorController, added?: DanePrzychody): void {
  const { dane } = kreator;
  for (const person of ['podatnik', 'malzonek'] as const) {
    const data = dane.daneOsoby(person);
    const whose = genitiveOf(person);
    if (data?.czyPESEL !== BY_PESEL) continue;
    const request = requestOf(dane, person, whose, added);
    const isLater = person === 'podatnik' ? dane.brakDanych : dane.brakDanychMalz;
    if (!request) {
      if (added && FARM.includes(added.typ) && dane.przychodyOsoby(person).source.includes(added) && !isLater)
        askFarmer(kreator, person);
    } else if (ValidationUtil.isValidNIP(data.NIP)) {
      const end = beginByItself(kreator.realForm);
      data.czyPESEL = BY_NIP;
      end();
      inform(`Zmieniono identyfikator ${whose} na NIP ${data.NIP}.`);
    } else if (!isLater && !kreator.askedForNIP.has(person)) {
      // One question at a time: the user may go on moving before he answers.
      kreator.askedForNIP.add(person);
      inform(request).then(() => {
        kreator.askedForNIP.delete(person);
        const end = beginByItself(kreator.realForm);
        takeNIP(kreator, person);
        end();
      });
    }
  }
}

/** Who was asked for the NIP by an income that is gone, and gave none, is known by the PESEL again. */
export function forgetNIP({ dane }: KreatorController): void {
  for (const person of ['podatnik', 'malzonek'] as const) {
    const data = dane.daneOsoby(person);
    const mayNeedIt = dane.przychodyOsoby(person).source.some(({ typ }) => typ === 'DSpolkaPIT28' || FARM.includes(typ));
    if (data?.czyPESEL === BY_NIP && !data.NIP && !mayNeedIt && !requestOf(dane, person, '')) data.czyPESEL = BY_PESEL;
  }
}

/** Who has special agricultural production, and no business, has a NIP only where he is registered for VAT. */
async function askFarmer(kreator: KreatorController, person: Osoba): Promise<void> {
  const who = person === 'podatnik' ? 'podatnik' : 'małżonek';
  const question = `Czy ${who} jest zarejestrowany do VAT? Tylko wtedy w zeznaniu podaje się NIP zamiast numeru PESEL.`;
  if (await Dialogs.confirm(question)) takeNIP(kreator, person);
}

function takeNIP(kreator: KreatorController, person: Osoba): void {
  kreator.dane.daneOsoby(person).czyPESEL = BY_NIP;
  kreator.wantedField = 'NIP';
  kreator.goToStepUrl(`dane/${person}`);
}

/** What somebody is told who has to be known by the NIP. */
function requestOf(dane: DaneKreatora, person: Osoba, whose: string, added?: DanePrzychody): string | null {
  // Until 2021 whoever enters a partnership under the lump sum is asked once.
  const isPartner = dane.Rok! < '2022' && added?.typ === 'DSpolkaPIT28' && dane.przychodyOsoby(person).source.includes(added);
  if (isPartner) return `Po dodaniu tego przychodu należy uzupełnić identyfikator NIP ${whose}.`;
  if (countsAny(dane.sumyOsoby(person), KNOWN_BY_NIP)) return `Należy uzupełnić identyfikator NIP ${whose}.`;
  const hasReport = person === 'podatnik' ? dane.aktywnaPitTPPodatnik : dane.aktywnaPitTPMalzonek;
  return hasReport ? `Po dodaniu PIT/TP ${whose} należy uzupełnić identyfikator NIP ${whose}.` : null;
}

function inform(message: string): Promise<void> {
  return Dialogs.alert(message, { ok: T.rozumiem, html: true });
}
