import { expect, onTestFinished, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { XMLUtil } from '#data/XMLUtil';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { Dialogs } from '#ui/Dialogs';
import { DriveSynchronizeOperation } from './DriveSynchronizeOperation';
import { Synchroniser } from './Synchroniser';

test('of a document that the drive has got, the copy goes that is older than its save', async () => {
  XMLUtil.DATA_TYPES['com.kavel.data.DBForm'] = DBForm;
  vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  vi.spyOn(DriveSynchronizeOperation.prototype, 'asyncExecute').mockResolvedValue(undefined as never);
  const manager = { isAuthenticated: true, noteAnswer() {} };
  const synchroniser = new Synchroniser(manager as never);
  // It goes on listening.
  onTestFinished(() => {
    manager.isAuthenticated = false;
    delete XMLUtil.DATA_TYPES['com.kavel.data.DBForm'];
  });
  const [typedBefore, typedSince] = [new DBForm(), new DBForm()];
  DBHelpers.saveTempEditForm(typedBefore);
  vi.setSystemTime(Date.now() + 1);
  for (const object of [typedBefore, typedSince]) {
    const saved = { collection: DataService.TABLE_FORMS, object, showMessage: true };
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_ITEM_UPDATED, null, saved));
  }
  DBHelpers.saveTempEditForm(typedSince);
  await synchroniser.synchronize(false);
  expect(DBHelpers.listTempEditForms().map(({ id }) => id)).toEqual([typedSince.id]);
});
