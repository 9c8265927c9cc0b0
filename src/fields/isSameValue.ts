import { looselyEqual } from '#util/looselyEqual';

/** Whether an edit leaves a value as it was: a number is the same as its text, nothing entered the same as zero. */
export function isSameValue(a: unknown, b: unknown): boolean {
  return looselyEqual(a, b) || (isBlank(a) && isBlank(b));
}

function isBlank(value: unknown): boolean {
  return value === 0 || value === '' || value === false;
}
