/**
 * A deep copy that keeps the classes of records. What JSON cannot carry (functions, maps, elements of the page) is shared:
 * it never counts as a change either.
 */
export function copyDeep<V>(value: V, copies = new Map<unknown, unknown>()): V {
  if (typeof value !== 'object' || value === null) return value;
  if (value instanceof Date) return new Date(value) as V;
  if (!Array.isArray(value) && Object.prototype.toString.call(value) !== '[object Object]') return value;
  const known = copies.get(value);
  if (known) return known as V;
  const copy = Array.isArray(value) ? [] : Object.create(Object.getPrototypeOf(value));
  copies.set(value, copy);
  for (const [name, member] of Object.entries(value)) copy[name] = copyDeep(member, copies);
  return copy;
}
