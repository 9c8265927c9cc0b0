import { SimpleCollection } from '#data/SimpleCollection';
import { DataServiceLoadTempDataOperation } from '#edeklaracje/DataServiceLoadTempDataOperation';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** The documents of all profiles on this device, whichever service is the current one. */
export class TempDataViewDefVO extends DocumentsViewDefVO {
  override noItemsMessage: string = T.noItemsInTempDataError;

  constructor() {
    super(Views.DANE_TYMCZASOWE);
  }

  override async load(): Promise<SimpleCollection> {
    return new SimpleCollection(await new DataServiceLoadTempDataOperation().asyncExecute());
  }

  override getTopActions(): MenuItemVO[] {
    return [];
  }
}
