import { grosze, positive, share } from './amounts';
import { type Law, lawOf } from './law';

/**
 * The tax on a base. `parts` is 2 where the tax is that on half the base, doubled. Foreign income that is exempt but counts for
 * the rate raises the tax to the rate that both together would bear.
 */
export function scaleTax(year: string, base: number, parts = 1, exemptAbroad = 0): number {
  const law = lawOf(year);
  const whole = base + exemptAbroad;
  const part = whole / parts;
  const below = Math.min(part, grosze(law.threshold));
  const [first, second] = law.rates;
  const tax = parts * positive(share(below, first, 100) + share(part - below, second, 100) - reductionOf(law, part));
  return exemptAbroad ? share(tax, base, whole) : tax;
}

/** What the tax on a base is lowered by. */
export function reductionOf({ reduction }: Law, base: number): number {
  const points = reduction.map(([from, amount]) => ({ from: grosze(from), amount: grosze(amount) }));
  const next = points.find(({ from }) => base < from);
  const last = points.findLast(({ from }) => base >= from);
  if (!next || !last) return (next ?? last)!.amount;
  return last.amount - share(last.amount - next.amount, base - last.from, next.from - last.from);
}
