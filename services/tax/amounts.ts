import { DataFormatter } from '#util/DataFormatter';
import { Refusal } from './Refusal';

/** An amount in grosze. Whatever is computed is a whole number of them, so that sums, limits and roundings are exact. */
export function grosze(zlote: unknown): number {
  const amount = Math.round(Number(zlote) * 100) || 0;
  if (!Number.isSafeInteger(amount)) throw new Refusal(`Kwota ${zlote} jest za duża`);
  return amount;
}

/** An amount that raises the tax. A minus, which a file of another program may bring, would lower it: it counts as nothing. */
export function raising(zlote: unknown): number {
  return positive(grosze(zlote));
}

/** A base or a tax in whole złote, fifty grosze and more upwards. */
export function wholeZlote(amount: number): number {
  return Math.round(amount / 100) * 100;
}

/** The part of an amount that falls to `part` of `whole`. */
export function share(amount: number, part: number, whole: number): number {
  return whole ? Math.round((amount * part) / whole) : 0;
}

export function positive(amount: number): number {
  return Math.max(amount, 0);
}

export function total(amounts: Iterable<number>): number {
  let sum = 0;
  for (const amount of amounts) sum += amount;
  return sum;
}

/** An amount as texts name it, never broken over two lines. */
export function money(amount: number): string {
  return `${DataFormatter.formatNumber(amount / 100, amount % 100 ? 2 : 0)} zł`.replaceAll(' ', '\u00a0');
}
