import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { FaultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { ClassUtil } from '#util/ClassUtil';
import type { DBObject } from './DBObject';
import { DBProfile } from './DBProfile';
import type { ItemStorage } from './itemStorage';
import { SimpleCollection } from './SimpleCollection';
import { UserManager } from './UserManager';

/** Owns the collections of one store, knows the current taxpayer profile and declares how items are stored. */
export abstract class BaseDataService {
  readonly _name = ClassUtil.getClassName(this)!;
  dbProfiles!: SimpleCollection<DBProfile>;
  /** The documents of the current profile. */
  dbFormularze!: SimpleCollection;
  dbPodatnicy!: SimpleCollection;
  dbDocumentTemplates!: SimpleCollection;
  dbInvoiceProducts!: SimpleCollection;
  /** The folder in which new items are made. */
  currentParentId: string | null = null;
  private _currentProfile: DBProfile | null = null;
  private _initialized = false;

  constructor() {
    this.clear(false);
  }

  /** The key under which the service is registered. */
  abstract getKey(): string;

  /** Hands all items of a table to the callback, without a profile those of every profile. */
  abstract getCollection(
    table: string,
    onResult?: ((items: SimpleCollection) => void) | null,
    profileId?: string | null,
    headerOnly?: boolean,
    loadDeleted?: boolean,
    onFault?: FaultFunction | null,
    flag?: boolean,
    filters?: unknown,
    target?: SimpleCollection | null,
  ): unknown;

  /** Completes an item of which only the header is loaded. */
  abstract loadObject<T extends DBObject>(item: T, onResult?: ((item: T) => void) | null, onFault?: FaultFunction | null): void;

  abstract loadObjectById(
    table: string,
    id: string,
    onResult: (item: any) => void,
    onFault?: FaultFunction | null,
    profileId?: string | null,
    headerOnly?: boolean,
  ): void;

  /** Saves an item, unless a newer copy is stored. */
  abstract addUpdateObject(
    table: string,
    item: DBObject,
    profileId?: string | null,
    setDate?: boolean,
    notify?: boolean,
    onResult?: (() => void) | null,
    storage?: ItemStorage | null,
    onFault?: FaultFunction | null,
    retrySave?: boolean,
    showMessage?: boolean,
  ): void;

  /** Puts an item into the bin or removes it for good. */
  abstract deleteObject(
    table: string,
    item: DBObject,
    profileId?: string | null,
    permanent?: boolean,
    notify?: boolean,
    onResult?: (() => void) | null,
    onFault?: FaultFunction | null,
  ): void;

  /** Renames an item, moves it to another profile, or both. */
  abstract moveObject(
    table: string,
    item: DBObject,
    profileId?: string | null,
    title?: string | null,
    notify?: boolean,
    onResult?: (() => void) | null,
    onFault?: FaultFunction | null,
    retrySave?: boolean,
    setDate?: boolean,
  ): void;

  abstract clearAllUserData(): void;

  /** Takes an item out of the bin, where the service has one. */
  restoreObject(_table: string, _item: DBObject, _profileId: string | null = null): void {}

  /** Whether documents are stored on this device. */
  hasLocalData(): boolean {
    return false;
  }

  /** Begins with empty collections; the current profile stays. */
  clear(notify = true): void {
    this.dbProfiles = newCollection();
    this.dbProfiles.sort = 'temp_searchTitle';
    this.dbFormularze = newCollection();
    this.dbFormularze.sort = '-dataMod';
    this.dbFormularze.searchInString = true;
    this.dbPodatnicy = newCollection();
    this.dbDocumentTemplates = newCollection();
    this.dbInvoiceProducts = newCollection();
    this._initialized = false;
    if (notify) AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_CLEARED, null, this));
  }

  /** Lists the profiles as they are stored. */
  readProfiles(onResult: () => void, onFault: FaultFunction | null = null, headerOnly = false): void {
    const onProfiles = ({ source }: SimpleCollection<DBProfile>) => {
      this.dbProfiles.source = source;
      this.dbProfiles.refresh();
      this._currentProfile = this.dbProfiles.getItemById(this._currentProfile?.id) ?? this._currentProfile;
      this.dbProfiles.notifyChange();
      onResult();
    };
    this.getCollection('profiles', onProfiles, null, headerOnly, false, onFault);
  }

  /** Writing it remembers the profile for the next start and announces it, the same one too. */
  get currentProfile(): DBProfile | null {
    return this._currentProfile;
  }

  set currentProfile(profile: DBProfile | null) {
    this._currentProfile = profile;
    if (Config.isZelvo()) Config.AKTUALNY_ROK_KREATORA = profile ? String(profile.year) : '';
    SettingsModel.setProperty(this.lastProfileKeys[0], profile?.id ?? null);
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_PROFILE_LOADED, null, { profile, dataService: this }));
  }

  /** The profile that was current at last. */
  get lastProfileId(): string | null {
    return this.lastProfileKeys.map((key) => SettingsModel.getProperty(key)).find(Boolean) ?? null;
  }

  /** Outside the PIT flavour each service and each drive account remembers its own profile. */
  private get lastProfileKeys(): string[] {
    const { LAST_PROFILE_ID } = SettingsModel;
    if (Config.isZelvo()) return [LAST_PROFILE_ID];
    const key = `${LAST_PROFILE_ID}-${this.getKey()}`;
    const account = UserManager.i?.user?.account_id;
    return account ? [`${key}-${account}`, key] : [key];
  }

  /** Whether the user has got beyond a first form. */
  userHasAnyForms(): boolean {
    return this.dbProfiles.length > 1 || this.dbFormularze.length > 0;
  }

  /** The first profile of that title and year; with `create` a new one when there is none. */
  findProfile(title: string, year: number | string, create = false): DBProfile | null {
    console.log(`${this._name}.findProfile`, title, year, create);
    const found = this.dbProfiles.source.find(
      (profile) => DBProfile.isEqualTitle(profile.title, title) && Number(profile.year) === Number.parseInt(String(year), 10),
    );
    return found ?? (create ? this.createProfile(title, year) : null);
  }

  /** Makes, saves and lists a profile. One that could not be saved is listed all the same, so that work can go on. */
  createProfile(title: string, year: number | string = 0, callback: ((profile: DBProfile) => void) | null = null): DBProfile {
    console.log(`${this._name}.createProfile`, title, year);
    const profile = new DBProfile();
    profile.title = title;
    profile.year = year as number;
    const onEnd = () => {
      this.dbProfiles.addUpdateItem(profile, false);
      callback?.(profile);
    };
    this.addUpdateObject('profiles', profile, null, true, true, onEnd, null, onEnd);
    return profile;
  }

  /** Start-up has read what the service needs. */
  get initialized(): boolean {
    return this._initialized;
  }

  setInitialized(): void {
    this._initialized = true;
    console.log(`${this._name}.initialized`);
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_INITIALIZED, null, this));
  }
}

function newCollection(): SimpleCollection {
  const collection = new SimpleCollection();
  collection.searchField = 'temp_searchTitle';
  return collection;
}
