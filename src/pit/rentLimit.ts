import { isIn, type Period } from '#settings/taxYears';
import { Stale } from './Stale';
import type { SumyPrzychody } from './SumyPrzychody';

/** The tax years in which spouses have one limit for their private rent together. */
export const SHARED_RENT_LIMIT = { from: '2018', to: '2022' } satisfies Period;
/** Since then each has a limit, and one of them may have both by being taxed on all that they own together. */
export const RENT_LIMIT_OF_BOTH = { from: '2023' } satisfies Period;

/** How much of a person's private rent has the lower rate of the lump sum, in złote. */
export function rentLimit(sums: SumyPrzychody, year: string): number {
  if (year < SHARED_RENT_LIMIT.from) return Number.POSITIVE_INFINITY;
  const limit = Stale.limitNajemRyczalt85(year);
  if (isIn(SHARED_RENT_LIMIT, year)) return Math.max(limit - sums.najem_85_28_malzonek, 0);
  return sums.pit28_85_125_podwojny_limit ? 2 * limit : limit;
}
