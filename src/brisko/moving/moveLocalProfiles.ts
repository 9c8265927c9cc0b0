import { ActionsTypes } from '#actions/ActionsTypes';
import { chooseProfile } from '#core/chooseProfile';
import { ProfileActions } from '#core/ProfileActions';
import { profileDialogs } from '#core/profileDialogs';
import type { BaseDataService } from '#data/BaseDataService';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { LocalDataService } from '#data/LocalDataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { UIDUtil } from '#util/UIDUtil';

const NOTICE_TIME = 15_000;

/**
 * Moves what was made without an account into one profile on the drive. It stays on this device until the drive has all of it;
 * of what was moved a copy stays for the service to find.
 */
export async function moveLocalProfiles(ask = true): Promise<void> {
  if (!DataService.areLocalData()) return;
  const question = { title: 'Pytanie', ok: 'Tak', no: 'Nie' };
  if (ask && !(await Dialogs.confirm(T.driveMoveLocalProfiles, question))) return;
  const local = DataService.getService(DataService.DB_LOCAL) as LocalDataService;
  const drive = DataService.getService(DataService.DB_DRIVE)!;
  const profile = await findTarget(drive);
  if (profile === undefined) return;
  if (!profile) {
    Dialogs.showNotify(T.driveDataNotMoved, { style: 'warning', time: NOTICE_TIME });
    return;
  }
  Dialogs.waitShow('Przenoszenie danych...');
  try {
    for (const from of local.dbProfiles.source) await moveDocuments(local, from, drive, profile);
    local.clearAllUserData();
  } catch (fault) {
    console.warn('moveLocalProfiles', fault);
    Dialogs.showNotify(T.driveDataNotMoved, { style: 'warning', time: NOTICE_TIME });
    return;
  } finally {
    Dialogs.waitHide();
  }
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_COLLECTION_LOADED, null, { collection: DataService.TABLE_FORMS }));
  const message = format(T.driveDataMoved, `#/${DriveManager.getDriveProfileUrl(profile)}`, profile.title);
  Dialogs.showNotify(message, { style: 'info', time: NOTICE_TIME });
  ProfileActions.selectProfile(profile);
}

/** The one profile that the user may fill, or the one that he chooses; a first one is made for him, unless he wants none. */
async function findTarget(drive: BaseDataService): Promise<DBProfile | null | undefined> {
  const findProfiles = () => DrivePermissions.getAllowedProfiles(ActionsTypes.PROFILE_ADD_ITEM, drive.dbProfiles.source);
  const profiles = findProfiles();
  if (!profiles.length && DriveFeaturesConfig.PROFILE_COMPANY_REQUIRED) {
    const isWanted = await Dialogs.confirm(T.driveMoveLocalProfilesNoProfiles, { title: T.question, ok: T.yes, no: T.no });
    if (!isWanted) return undefined;
    return new Promise((resolve) => profileDialogs.addModify(null, true, resolve, 'Dodaj i przenieś'));
  }
  if (!profiles.length) return drive.createProfile(T.profileDefaultName, 0);
  if (profiles.length === 1) return profiles[0];
  return chooseProfile(findProfiles, {
    title: T.driveMoveDataToDrive,
    description: 'Wskaż profil na Dysku, do którego chcesz przenieść dane tymczasowe',
    submitTitle: 'Przenieś',
  });
}

async function moveDocuments(
  local: LocalDataService,
  from: DBProfile,
  drive: BaseDataService,
  profile: DBProfile,
): Promise<void> {
  for (const table of LocalDataService.TEMP_DATA_TABLES) {
    const options = { profileId: from.id, loadDeleted: true, target: new SimpleCollection() };
    const { source } = await local.getCollection(table, options);
    for (const document of source) {
      // Of a damaged one only the header is there, which is nothing to move.
      await local.loadObject(document);
      const { id } = document;
      Object.assign(document, { id: UIDUtil.createUID2(), version: 0 });
      if (document instanceof DBForm) DBHelpers.updateDBFormMetaHeader(document);
      await drive.addUpdateObject(table, document, { profileId: profile.id, setDate: false, notify: false });
      local.backupObject(table, id, from.id);
      document.id = id;
      await local.deleteObject(table, document, { profileId: from.id, permanent: true, notify: false });
    }
  }
}
