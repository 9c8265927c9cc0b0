import { MathUtil } from '#util/MathUtil';
import { ObjectUtil } from '#util/ObjectUtil';
import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { incomeKind } from './incomeKinds';

/** What a person earned with one of the return's incomes, taxed or not. */
export function revenueOf(income: DanePrzychody, dane: DaneKreatora): number {
  const kind = incomeKind(income.typ);
  if (!kind) return 0;
  const { ofPartners, ofReturn = [], revenue, untaxed = [] } = kind;
  const earned = ObjectUtil.summary(income, ...revenue, ...untaxed) + ObjectUtil.summary(dane, ...ofReturn);
  return ofPartners ? MathUtil.round((earned * Number(income.udzialy)) / 100) : earned;
}
