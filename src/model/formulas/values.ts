import { DataFormatter } from '#util/DataFormatter';

/**
 * What formulas make of values. Written out, so that no operation of an application's object ever runs for a comparison or
 * a sum.
 */

const isReference = (value: unknown) => (typeof value === 'object' && value !== null) || typeof value === 'function';

/** What stands for a reference in sums and comparisons: a text, or a date's time where a number is asked for. */
export function primitive(value: unknown, asNumber = false): unknown {
  if (!isReference(value)) return value;
  if (value instanceof Date) return asNumber ? value.getTime() : DataFormatter.formatDate(value);
  return Array.isArray(value) ? value.map((item) => (item == null ? '' : toText(item))).join() : '[object Object]';
}

export function toText(value: unknown): string {
  return String(primitive(value));
}

export function toNumber(value: unknown): number {
  const simple = primitive(value, true);
  return typeof simple === 'string' && /^\s*0[bo]/i.test(simple) ? Number.NaN : Number(simple);
}

export function add(a: unknown, b: unknown): unknown {
  const [left, right] = [primitive(a), primitive(b)];
  return typeof left === 'string' || typeof right === 'string' ? toText(left) + toText(right) : toNumber(left) + toNumber(right);
}

export function isLess(a: unknown, b: unknown, orEqual: boolean): boolean {
  const [left, right] = [primitive(a, true), primitive(b, true)];
  const areTexts = typeof left === 'string' && typeof right === 'string';
  const [low, high] = areTexts ? [left, right] : [toNumber(left), toNumber(right)];
  return orEqual ? low <= high : low < high;
}

export function isLooselyEqual(a: unknown, b: unknown): boolean {
  if (a == null || b == null) return a == null && b == null;
  if (typeof a === typeof b || (isReference(a) && isReference(b))) return a === b;
  const [left, right] = [primitive(a, typeof b === 'number'), primitive(b, typeof a === 'number')];
  return typeof left === 'string' && typeof right === 'string' ? left === right : toNumber(left) === toNumber(right);
}
