import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import type { DBForm } from '#model/DBForm';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

/** Reads the headers of all forms on this device, profile by profile, and brings the list of the local service up to date. */
export class DataServiceLoadTempDataOperation extends Operation<DBForm[]> {
  override async execute(): Promise<void> {
    const service = DataService.getService(DataService.DB_LOCAL);
    if (!service) {
      console.error('Invalid localService', Object.keys(DataService.SERVICES));
      const fault = new FaultVO(1, 'Błąd ładowania danych tymczasowych');
      Dialogs.showNotify(fault.message, { style: MessageStyle.STYLE_ERROR });
      throw fault;
    }
    const { dbFormularze, dbProfiles } = service;
    const forms: DBForm[] = [];
    for (const { id } of dbProfiles.source) {
      // What is read is compared first: an item that somebody works with is not to be replaced by its own copy.
      const options = { profileId: id, headerOnly: true, target: new SimpleCollection() };
      forms.push(...(await service.getCollection(DataService.TABLE_FORMS, options)).source);
    }
    const isKnown = (known: DBForm | null, form: DBForm) => Number(known?.dataMod) >= Number(form.dataMod);
    const news = forms.filter((form) => !isKnown(dbFormularze.getItemById(form.id), form));
    for (const form of news) dbFormularze.addUpdateItem(form, false);
    if (news.length) {
      dbFormularze.refresh();
      dbFormularze.notifyChange();
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_COLLECTION_LOADED, null, { collection: DataService.TABLE_FORMS }));
    }
    this.applyResult(forms.map(({ id }) => dbFormularze.getItemById(id)));
  }
}
