import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { ObjectUtil } from '#util/ObjectUtil';

/** What a return tells the declaration for the social insurance (ZUS DRA) of a person's business. */
export interface ZusDraSource {
  form: 'PIT-36' | 'PIT-36L' | 'PIT-28';
  /** Where section XII of the declaration takes the amounts. */
  position: number;
  income: number;
  contributions: number;
  /** There is something that the income was made of. */
  hasIncome: boolean;
  /** Income from intellectual property is part of it. */
  hasIpBox: boolean;
}

/** The exempt revenue of families, working seniors and people who have come back. */
const RELIEFS = [
  'przychPolskiLad4PlusUst153Limit',
  'przychPolskiLadEmerytUst154Limit',
  'przychPolskiLadPowrotUst152Limit',
] as const;

/** Null for a return without a form that a business is settled by, and before 2022: those years have no yearly settlement. */
export function zusDraSource(dane: DaneKreatora, person: Osoba): ZusDraSource | null {
  if (dane.Rok! < '2022') return null;
  const sums = dane.sumyOsoby(person);
  const { koszty_z_kwalifikowanych_praw_ip_box: ipCosts, przychody_z_kwalifikowanych_praw_ip_box: ipRevenue } = sums;
  const { dochDzialGosp = 0 } = sums.dzialGosp;
  const { przychDzialGospLimit, skladkiSpol, skladSpolKrajDzialGosp: contributions } = sums;
  const reliefs = ObjectUtil.summary(sums, ...RELIEFS);
  const hasIpBox = ipRevenue > 0 || ipCosts > 0;
  const ipIncome = ipRevenue - ipCosts;
  if (dane.czyPIT36()) {
    const income = dochDzialGosp + przychDzialGospLimit;
    return { form: 'PIT-36', position: 5, income: income + ipIncome, contributions, hasIncome: income > 0 || hasIpBox, hasIpBox };
  }
  if (dane.czyPIT36L()) {
    const income = dochDzialGosp + reliefs;
    return {
      form: 'PIT-36L',
      position: 13,
      income: income + ipIncome,
      contributions,
      hasIncome: income > 0 || hasIpBox,
      hasIpBox,
    };
  }
  if (!dane.czyPIT28()) return null;
  const income = sums.sumDzial_28 + sums.sumDzialSpolki_28 + reliefs;
  return { form: 'PIT-28', position: 20, income, contributions: skladkiSpol, hasIncome: income > 0, hasIpBox: false };
}
