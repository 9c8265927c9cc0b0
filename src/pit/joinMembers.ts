type Joined<T extends readonly object[]> = T extends [infer First extends object, ...infer Rest extends object[]]
  ? First & Joined<Rest>
  : unknown;

/**
 * Gives a record the members of all topics. With hundreds of them every other way takes several times as long: by an object
 * between, or spread into a literal.
 */
export function joinMembers<T extends object[]>(record: object, ...topics: T): Joined<T> {
  return Object.assign(record, ...topics) as Joined<T>;
}
