/** Whether two simple values are the same, a number being the same as its decimal text and none the same as unset. */
export function looselyEqual(a: unknown, b: unknown): boolean {
  if (typeof a === 'number' && typeof b === 'string') return String(a) === b;
  if (typeof a === 'string' && typeof b === 'number') return a === String(b);
  return a === b || (a ?? null) === (b ?? null);
}
