/** The entries of a table whose names its type tells. */
export const typedEntries = Object.entries as <Name extends string, Value>(
  table: Readonly<Partial<Record<Name, Value>>>,
) => [Name, NonNullable<Value>][];
