import type { DaneKreatora } from '#pit/DaneKreatora';
import { isLapsed } from '#pit/lapse';
import { Stale } from '#pit/Stale';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';

/** What follows from a computed return for its taxpayer. */
export interface Outcome {
  /** What is still to be paid. */
  toPay: number;
  refund: number;
  /** What there is to pay holds the lump sum of December: until 2021 a return counts what was paid for the months before. */
  decemberLumpSum: number;
  /** The year can be filled in, and not sent yet. */
  isSimulator: boolean;
  hasTransfer: boolean;
  /** It is too late to pay, and for a refund. */
  isLapsed: boolean;
  /** There is a declaration of the solidarity levy to file. */
  owesSolidarityLevy: boolean;
}

export function outcomeOf(dane: DaneKreatora): Outcome {
  const { podatnikDane, sumyMalzonek, sumyPodatnik } = dane;
  const lapsed = isLapsed(dane.Rok!);
  const toPay = dane.leftToPay();
  const hasDecember = dane.czyPIT28() && dane.Rok! < '2022' && !dane.isCorrection() && !lapsed;
  return {
    toPay,
    refund: dane.suma_do_zaplaty_zwrotu(false),
    decemberLumpSum: hasDecember ? Math.min(sumyPodatnik.dzialGosp.mies12, toPay) : 0,
    isSimulator: ZelvoUtils.isSymulator(dane.Rok!),
    hasTransfer: toPay > 0 && Boolean(podatnikDane.KodUrzedu) && !lapsed,
    isLapsed: lapsed,
    owesSolidarityLevy:
      dane.Rok! >= '2019' &&
      !lapsed &&
      !dane.czyPIT28() &&
      [sumyPodatnik, sumyMalzonek].some((sums) => levied(sums) > Stale.daninaSolidarnosciowa(dane.Rok!)),
  };
}

/** The article on the tax of a computed return. */
export function articleOn(dane: DaneKreatora): string {
  if (dane.czyPIT28()) return T.linkRyczalt;
  if (dane.czyPIT36L()) return T.linkPodatekLiniowy;
  if (dane.aktywnaPit38Podatnik) return T.linkPIT38;
  return dane.aktywnaPit39Podatnik ? T.linkPIT39 : T.linkWiecejOPodatkach;
}

/** Income on the scale, of a business at the linear rate, and from capital, each less what it has lost before. */
function levied(sums: SumyPrzychody): number {
  const onCurrencies = Math.max(sums.przychKrypto - sums.kosztKrypto - sums.kosztKryptoPoprzRok, 0);
  const onGains = sums.dochPit38 - sums.kwota_stratyPit38;
  const onScale = sums.doch - sums.stratyZLatUbieglych__Dekl - sums.skladkiSpol;
  return onScale + onGains + onCurrencies;
}
