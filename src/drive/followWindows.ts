import { DataService } from '#data/DataService';
import { readNote, TABLE_DRIVE_NOTES } from '#data/DriveNote';
import { forgetSent, itemOfCopy, keysOf, readValue } from '#data/itemStorage';
import { LocalDataService } from '#data/LocalDataService';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { otherWindows } from '#util/otherWindows';

const { DB_LOCAL, TABLE_FORMS } = DataService;

/**
 * Takes over what another window has done to a document that lives in memory: the browser keeps that only until the drive has it,
 * and then this window would know of it after its next synchronising alone.
 */
export const followWindows = otherWindows((key, newValue) => {
  const item = itemOfCopy(key);
  // Without a value the drive has it by now.
  if (!item || newValue === null || !LocalDataService._useMemCache) return;
  const [, table, ...ids] = item.split('.');
  const isStored = table === TABLE_FORMS && readValue(item) !== null;
  const isGone = table === TABLE_DRIVE_NOTES && readNote(ids[0])?.deleted && forget(ids[0]);
  if (isStored || isGone)
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_COLLECTION_LOADED, null, { collection: TABLE_FORMS }));
});

function forget(id: string): boolean {
  const key = keysOf(TABLE_FORMS).find((known) => known.endsWith(`.${id}`));
  if (!key || !forgetSent(key)) return false;
  DataService.getService(DB_LOCAL)?.dbFormularze.removeItemById(id);
  return true;
}
