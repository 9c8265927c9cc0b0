import { edition } from '#core/edition';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';

/** The route of the list that a document stands in, without one of the present list. */
export function getListRoute(form: DBForm | null = null): string {
  return edition.getListRoute(form ? (DataService.getItemService(form)?.getKey() ?? null) : DataService.currentServiceType);
}
