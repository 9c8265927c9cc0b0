import { SimpleCollection } from '#data/SimpleCollection';
import { DataServiceLoadTempDataOperation } from '#edeklaracje/DataServiceLoadTempDataOperation';
import { Views } from '#settings/Views';
import { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** The documents of all profiles on this device, whichever service is the current one. */
export class TempDataViewDefVO extends DocumentsViewDefVO {
  constructor() {
    super(Views.DANE_TYMCZASOWE);
  }

  override async load(): Promise<SimpleCollection> {
    return new SimpleCollection(await new DataServiceLoadTempDataOperation().asyncExecute());
  }
}
