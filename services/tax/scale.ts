import { type Law, lawOf } from '#pit/law';
import { grosze, positive, share, wholeZlote } from './amounts';

/** What the scale is applied to. */
export interface Taxed {
  year: string;
  /** What is left of the incomes after all deductions. */
  income: number;
  /** 2 for spouses and single parents: the tax is that on half the income, doubled. */
  parts: number;
  /** Foreign income that is exempt but counts for the rate. */
  exemptAbroad: number;
}

/** The base of the tax, in whole złote: the income, or half of it. */
export function baseOf({ income, parts }: Pick<Taxed, 'income' | 'parts'>): number {
  return wholeZlote(income / parts);
}

/** The tax, rounded once. Exempt income raises it to the rate that both incomes together would bear. */
export function scaleTax(taxed: Taxed): number {
  const { exemptAbroad, parts, year } = taxed;
  const law = lawOf(year);
  const base = baseOf(taxed);
  const whole = base + exemptAbroad / parts;
  const below = Math.min(whole, grosze(law.threshold));
  const [first, second] = law.rates;
  const tax = positive((below * first + (whole - below) * second) / 100 - reductionOf(law, whole));
  return exemptAbroad ? share(parts * tax, base, whole) : Math.round(parts * tax);
}

/** What the tax on a base is lowered by. */
export function reductionOf({ reduction }: Law, base: number): number {
  const points = reduction.map(([from, amount]) => ({ from: grosze(from), amount: grosze(amount) }));
  const next = points.find(({ from }) => base < from);
  const last = points.findLast(({ from }) => base >= from);
  if (!next || !last) return (next ?? last)!.amount;
  return last.amount - ((last.amount - next.amount) * (base - last.from)) / (next.from - last.from);
}
