import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';

/** Completes a document of which a list holds no more than the header. */
export function loadDocument<I extends DBObject>(item: I): Promise<I> {
  return DataService.getItemService(item)!.loadObject(item);
}
