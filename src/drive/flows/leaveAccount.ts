import { DataService } from '#data/DataService';
import { isFor, notedIds, removeNote, setAside } from '#data/DriveNote';
import { forgetSent, keysOf, readValue } from '#data/itemStorage';
import { LocalDataService } from '#data/LocalDataService';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { DBHelpers } from '#model/DBHelpers';
import { Config } from '#settings/Config';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { MemCache } from '#util/MemCache';

const { TABLE_FORMS } = DataService;

/**
 * Whoever leaves the account takes along what lives in memory here. What the drive has yet to get stays, and so does what a window
 * without an account has stored.
 */
export function dropSentReturns(): void {
  if (!LocalDataService._useMemCache) return;
  for (const key of keysOf(TABLE_FORMS)) {
    const isGone = forgetSent(key) && readValue(key) === null;
    const id = key.slice(key.lastIndexOf('.') + 1);
    if (isGone) DataService.getService(DataService.DB_LOCAL)?.dbFormularze.removeItemById(id);
  }
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_COLLECTION_LOADED, null, { collection: TABLE_FORMS }));
}

/** Whoever logs in finds what he has left here unsent, and nothing of what others have. */
export async function showOwnReturns(): Promise<void> {
  const service = DataService.getService(DataService.DB_LOCAL);
  if (!Config.isZelvo() || !service) return;
  for (const key of keysOf(TABLE_FORMS)) {
    const id = key.slice(key.lastIndexOf('.') + 1);
    if (isFor(KavelDriveSettings.userMail, key)) continue;
    if (MemCache.hasItem(key)) setAside(id, key);
    service.dbFormularze.removeItemById(id);
  }
  const known = new Set(keysOf(TABLE_FORMS));
  LocalDataService.initMemoryStorage();
  // Documents that are open stay the records that they are.
  const hasMore = keysOf(TABLE_FORMS).some((key) => !known.has(key));
  if (hasMore) await service.getCollection(TABLE_FORMS, { profileId: service.currentProfile?.id });
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_COLLECTION_LOADED, null, { collection: TABLE_FORMS }));
}

/** The account is no more: its returns, and what is typed in them, may go to another one. */
export function releaseReturns(account: string): void {
  DBHelpers.releaseTempEditForms(account);
  KavelDriveStatus.account = null;
  for (const id of notedIds()) if (isFor(account, id)) removeNote(id);
}
