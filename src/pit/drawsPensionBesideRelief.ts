import type { DanePrzychody } from './DanePrzychody';
import type { SumyPrzychody } from './SumyPrzychody';

/**
 * Whoever draws a pension has the relief for working seniors for what was paid before it alone. How much that is, no paper tells;
 * the other reliefs cover all of the year.
 */
export function drawsPensionBesideRelief(
  { ulga4Plus, ulgaEmeryt, ulgaNaPowrot }: SumyPrzychody,
  incomes: readonly DanePrzychody[],
): boolean {
  return ulgaEmeryt && !ulga4Plus && !ulgaNaPowrot && incomes.some(({ emerytury_przychod = 0 }) => emerytury_przychod > 0);
}
