import { ObjectUtil } from '#util/ObjectUtil';
import type { DanePrzychody } from './DanePrzychody';
import { Stale } from './Stale';

/** The part of the year's costs that is more than those of one month, also when they rose in 2019, and less than those of two. */
const ONE_MONTH = 0.15;

/** The lump-sum costs that an employer has deducted. */
export function jobCosts(income: DanePrzychody): number {
  return ObjectUtil.summary(income, 'kosztStosPracy', 'kosztStosPracyDo26Roku', 'kosztStosPracyEmeryt');
}

/** Whether one of the incomes bears one of the codes of employment. */
export function hasJobCode(incomes: readonly DanePrzychody[], ...codes: string[]): boolean {
  return incomes.some(({ stosunek_pracy }) => codes.includes(String(stosunek_pracy)));
}

/**
 * Whether somebody had several jobs at once. An employer tells of his own job alone, so the costs tell it, too: together they
 * are for more months than a year has. Whoever changes his job may have had both in one month.
 */
export function hadSeveralJobs(incomes: readonly DanePrzychody[], rok: string): boolean {
  if (hasJobCode(incomes, '2', '4')) return true;
  const costs = incomes.map(jobCosts).filter(Boolean);
  const ofYear = hasJobCode(incomes, '3') ? Stale.limitStosPracyJedenDojezdza(rok) : Stale.limitStosPracyJeden(rok);
  const ofChange = Math.max(...costs) < ofYear ? ofYear * ONE_MONTH : 0;
  return costs.length > 1 && ObjectUtil.summary3(costs) > ofYear + ofChange;
}
