import type { DanePrzychody } from '#pit/DanePrzychody';
import { ObjectUtil } from '#util/ObjectUtil';
import { exemptOfOthers, exemptOfYoung, otherRevenues, sources } from './pit11/fields';

const REVENUES = [
  ...sources.flatMap(({ fields }) => fields.filter(({ column }) => column === 'revenue')),
  ...[otherRevenues, exemptOfYoung, exemptOfOthers].flatMap(({ parts }) => parts),
].map(({ name }) => name);

/** What a payer's form says that he paid, taxed or not. */
export function revenueOf(income: DanePrzychody): number {
  return ObjectUtil.summary(income, 'emerytury_przychod', ...REVENUES);
}
