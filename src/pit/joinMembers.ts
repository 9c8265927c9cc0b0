type Joined<T extends readonly object[]> = T extends [infer First extends object, ...infer Rest extends object[]]
  ? First & Joined<Rest>
  : unknown;

/** One object with the members of all topics. Spreading hundreds of members into a literal takes a hundred times as long. */
export function joinMembers<T extends object[]>(...topics: T): Joined<T> {
  return Object.assign({}, ...topics);
}
