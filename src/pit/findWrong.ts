import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';

/**
 * The first member of a record that was read that holds something else than the record, or the list of records, that an empty one
 * has there. One that holds nothing becomes the empty record.
 */
export function findWrong(record: any, empty: any): string | undefined {
  for (const [name, expected] of Object.entries<any>(empty)) {
    if (name.startsWith('_') || !(expected instanceof BindableObject)) continue;
    if (record[name] === '' || record[name] == null) record[name] = expected;
    const value = record[name];
    if (value?.constructor !== expected.constructor) return name;
    const ItemClass = expected instanceof SimpleCollection && expected.generator;
    if (ItemClass && !value.source.every((item: unknown) => item instanceof ItemClass)) return name;
    const inner = findWrong(value, expected);
    if (inner) return `${name}.${inner}`;
  }
}
