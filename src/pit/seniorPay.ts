import type { DanePrzychody } from './DanePrzychody';
import type { SumyPrzychody } from './SumyPrzychody';

/** From which birthday on the relief for working seniors covers what somebody earns. */
export function seniorAge({ PESEL }: { PESEL?: string | null }): number {
  const isMan = Number(PESEL?.[9]) % 2 === 1;
  return isMan ? 65 : 60;
}

/** The other reliefs cover all of the year. */
const hasSeniorReliefAlone = ({ ulga4Plus, ulgaEmeryt, ulgaNaPowrot }: SumyPrzychody) =>
  ulgaEmeryt && !ulga4Plus && !ulgaNaPowrot;

/** Whoever draws a pension has the relief for working seniors for what was paid before it alone. How much that is, no paper tells. */
export function drawsPensionBesideRelief(sums: SumyPrzychody, incomes: readonly DanePrzychody[]): boolean {
  return hasSeniorReliefAlone(sums) && incomes.some(({ emerytury_przychod = 0 }) => emerytury_przychod > 0);
}

/**
 * Whether a person says himself how much pay the relief covers: beside a pension, and where no payer has told what was paid after
 * the birthday from which one is a senior.
 */
export function saysSeniorPay(sums: SumyPrzychody, incomes: readonly DanePrzychody[], isPayMixed: boolean): boolean {
  const isUntold = isPayMixed && !sums.ulgaEmerytAuto && !sums.ulgaEmerytPelna;
  return drawsPensionBesideRelief(sums, incomes) || (hasSeniorReliefAlone(sums) && isUntold);
}
