import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';

/** Online payment takes amounts below this one. */
const ONLINE_PAYMENT_LIMIT = 4300;

/** What follows from a computed return for its taxpayer. */
export interface Outcome {
  toPay: number;
  refund: number;
  /** The year can be filled in, and not sent yet. */
  isSimulator: boolean;
  hasTransfer: boolean;
  canPayOnline: boolean;
  /** There is a declaration of the solidarity levy to file. */
  owesSolidarityLevy: boolean;
}

export function outcomeOf(dane: DaneKreatora): Outcome {
  const { arrAktywneDeklaracje, doZaplaty, podatnikDane, sumyMalzonek, sumyPodatnik } = dane;
  const toPay = Math.abs(dane.suma_do_zaplaty_zwrotu(true));
  const isSimulator = ZelvoUtils.isSymulator(dane.Rok!);
  const isPayable = (amount: number) => amount > 0 && amount < ONLINE_PAYMENT_LIMIT;
  return {
    toPay,
    refund: dane.suma_do_zaplaty_zwrotu(false),
    isSimulator,
    hasTransfer: toPay > 0 && Boolean(podatnikDane.KodUrzedu),
    canPayOnline:
      !isSimulator &&
      (isPayable(toPay) || isPayable(doZaplaty)) &&
      podatnikDane.KodKraju === 'PL' &&
      Config.MIKRORACHUNEK &&
      arrAktywneDeklaracje?.length > 0,
    owesSolidarityLevy: !dane.czyPIT28() && [sumyPodatnik, sumyMalzonek].some(isOverLevyLimit),
  };
}

function isOverLevyLimit({ doch, skladkiSpol }: SumyPrzychody): boolean {
  return doch - skladkiSpol > Stale.daninaSolidarnosciowa;
}
