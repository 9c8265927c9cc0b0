import type { DaneKreatora } from '#pit/DaneKreatora';
import { countsAny, kindsWith } from '#pit/incomeKinds';
import { sumMonths } from '#pit/months';
import type { SumyPrzychody } from '#pit/SumyPrzychody';

const FARM = kindsWith('farm');
const PAYING_CONTRIBUTIONS = kindsWith('contributions');

/** One of the figures is above 0. */
export function hasAny(sums: SumyPrzychody, ...members: (keyof SumyPrzychody)[]): boolean {
  return members.some((member) => Number(sums[member]) > 0);
}

/** Amounts are entered in some of the twelve members "mies1" to "mies12", or the like. */
export function hasMonths(record: Record<string, any>, prefix: string): boolean {
  return sumMonths(record, prefix) !== 0;
}

/** A main form of the tax scale, the linear tax or the lump sum is filled in. */
export function hasMainForm(dane: DaneKreatora): boolean {
  return dane.czyPIT37() || dane.czyPIT28() || dane.czyPIT36() || dane.czyPIT36L();
}

/** A form on which income is settled, not revenue. */
export function hasIncomeForm(dane: DaneKreatora): boolean {
  return dane.czyPIT36() || dane.czyPIT36L() || dane.czyPIT37();
}

/** The person pays contributions without an employer, or may do so. */
export function paysContributions(sums: SumyPrzychody): boolean {
  return (
    countsAny(sums, PAYING_CONTRIBUTIONS) ||
    hasAny(sums, 'skladSpolKrajDzialGosp', 'skladSpolZagrDzialGosp', 'skladZdrowKrajDzialGosp', 'skladZdrowZagrDzialGosp')
  );
}

/** The person has special agricultural production, or business advances are entered in the members of that prefix. */
export function hasAdvances(sums: SumyPrzychody, prefix: string): boolean {
  return countsAny(sums, FARM) || hasMonths(sums.dzialGosp, prefix);
}
