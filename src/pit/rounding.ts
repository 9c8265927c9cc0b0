import { DataFormatter } from '#util/DataFormatter';

/** A value rounded to grosze, a half upwards: the rounding of the whole return. */
export const zaokr = DataFormatter.zaokr;

/** A positive value rounded to grosze, 0 for any other. */
export function wiekRowne0(value: number | null | undefined): number {
  return value && value > 0 ? zaokr(value) : 0;
}
