import { safeParseInt } from './conversions';

/** Lifts values that are stored just below a half over it, so that 1.005 becomes 1.01. */
const NUDGE = 1e-10;

export class MathUtil {
  static readonly MAX_PRECISION = 6;

  /** The value rounded to so many decimals, halves away from zero; 0 for what is no number. */
  static round(value: number | null | undefined, precision = 2): number {
    if (!value || Math.abs(value) < NUDGE) return 0;
    const places = precision < 0 || precision > MathUtil.MAX_PRECISION ? MathUtil.MAX_PRECISION : precision;
    const factor = 10 ** places;
    // Adding 0 turns a negative zero into a plain one.
    return Math.round((value + Math.sign(value) * NUDGE) * factor) / factor + 0;
  }

  /** A value below 10 as text with a leading zero, any other unchanged. */
  static leadZero<T extends number | string>(value: T): T | string {
    return safeParseInt(value) < 10 ? `0${value}` : value;
  }

  /** A random number from `min` up to but without `max`. */
  static getRandomArbitrary(min: number, max: number): number {
    return Math.random() * (max - min) + min;
  }

  /** A random whole number from `min` to `max`, both included. */
  static getRandomInt(min: number, max: number): number {
    return Math.floor(MathUtil.getRandomArbitrary(Math.ceil(min), Math.floor(max) + 1));
  }

  /** The sum of two numbers. */
  static preciseSum(a: number, b: number): number {
    return a + b;
  }
}
