import { LoadCollectionOperation } from './LoadCollectionOperation';
import type { SimpleCollection } from './SimpleCollection';

/** Waits for lists, all at once. One that does not come is told of by its load and holds nobody up: what needs it does without. */
export async function loadCollections(lists: Iterable<SimpleCollection | null>): Promise<void> {
  const missing = [...new Set(lists)].filter((list) => list && !list.loaded);
  await Promise.allSettled(missing.map((list) => new LoadCollectionOperation(list).asyncExecute()));
}
