import { SimpleCollection } from '#data/SimpleCollection';

/** An empty list of records; what it reads becomes records of the class. */
export function listOf<T>(ItemClass: new () => T): SimpleCollection<T> {
  const list = new SimpleCollection<T>();
  list.generator = ItemClass;
  return list;
}
