import type { DanePrzychody } from '#pit/DanePrzychody';
import { ObjectUtil } from '#util/ObjectUtil';
import { exemptOfOthers, exemptOfYoung, otherRevenues, sources } from './pit11/fields';

const REVENUES = [
  ...sources.flatMap(({ fields }) => fields.filter(({ column }) => column === 'revenue')),
  ...[otherRevenues, exemptOfYoung, exemptOfOthers].flatMap(({ parts }) => parts),
].map(({ name }) => name);

/** Of a business, rent and what people sell. */
const OWN_REVENUES = [
  'przychDzialGosp',
  'przychSpecjalnaRolna',
  'przychNierej',
  'przychPrzetwProdukty',
  'przychNajem',
  'najem_85',
  'przychPit39',
  'przychKrypto',
  'przychPIT8C_E',
  'przychPIT8C_F',
  'przychodyPIT28Dzialanosc',
];

/** What the person was paid, taxed or not. */
export function revenueOf(income: DanePrzychody): number {
  return ObjectUtil.summary(income, 'emerytury_przychod', ...REVENUES, ...OWN_REVENUES);
}
