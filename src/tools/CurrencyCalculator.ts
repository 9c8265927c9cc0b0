import { MathUtil } from '#util/MathUtil';

/** Converts amounts of money. */
export class CurrencyCalculator {
  /** What an amount is worth at a rate, to the grosz. */
  static calculate(rate: number, amount: number): number {
    return MathUtil.round(rate * amount);
  }
}
