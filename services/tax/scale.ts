import { Stale } from '#pit/Stale';
import { grosze, positive, share } from './amounts';

/** Where the second rate begins. */
export const THRESHOLD = grosze(120_000);
/** What the tax at the first rate is lowered by. */
export const REDUCTION = grosze(3_600);

/**
 * The tax on a base. `parts` is 2 where the tax is that on half the base, doubled. Foreign income that is exempt but counts for
 * the rate raises the tax to the rate that both together would bear.
 */
export function scaleTax(year: string, base: number, parts = 1, exemptAbroad = 0): number {
  const whole = base + exemptAbroad;
  const first = Stale.opodatkowanieStawka1_PodajRok(year);
  const below = Math.min(whole, parts * THRESHOLD);
  const tax = positive(share(below, first, 100) - parts * REDUCTION) + share(whole - below, Stale.opodatkowanieStawka2, 100);
  return exemptAbroad ? share(tax, base, whole) : tax;
}
