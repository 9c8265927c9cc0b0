import { CommonCollections } from '#data/CommonCollections';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import type { SimpleCollection } from '#data/SimpleCollection';

type Dictionary = {
  [Name in keyof CommonCollections]: CommonCollections[Name] extends SimpleCollection ? Name : never;
}[keyof CommonCollections];

/** Waits for dictionaries. One that does not come is told of by its load; the fields do without it. */
export async function loadDictionaries(...names: Dictionary[]): Promise<void> {
  const load = (name: Dictionary) => new LoadCollectionOperation(CommonCollections.instance[name]).asyncExecute();
  await Promise.allSettled(names.map(load));
}
