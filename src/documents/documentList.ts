import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';

/** The route of the list that a document stands in, without one of the present list. */
export function getListRoute(form: DBForm | null = null): string {
  if (Config.isZelvo()) return Views.MOJE_DEKLARACJE;
  const type = form ? DataService.getItemService(form)?.getKey() : DataService.currentServiceType;
  return type === DataService.DB_LOCAL ? Views.DANE_TYMCZASOWE : Views.MOJE_FORMULARZE;
}
