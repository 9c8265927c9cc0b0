import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { EventDispatcher } from '#event/EventDispatcher';
import { MD5Util } from '#util/MD5Util';
import { SettingsModel } from './SettingsModel';
import { UserApiState } from './UserApiState';

/** What the model asks of the records. */
export interface ModelRecords {
  /** The collection of field types made from the rows of the field-model file. */
  fieldTypes(rows: unknown[]): any;
  currentProfileId(): string | null;
  /** The current profile of the data service that holds the item. */
  currentProfileIdOf(item: any): string | null;
}

/** The application model: field types, the form last edited, and who works on which profile. */
export class ZelvoModel extends EventDispatcher {
  static instance: ZelvoModel | null = null;
  /** The form last opened in the generic editor. */
  static _tempLastFormEdit: any = null;
  /** Filled in at start, where the records are known. */
  static records: ModelRecords = {
    fieldTypes: (rows) => rows,
    currentProfileId: () => null,
    currentProfileIdOf: () => null,
  };

  /** Field types of the field-model file, once it is loaded. */
  modelsCSV: any = null;
  /** The account as new records and the log know it; its id is kept in the settings. */
  readonly account = {
    get userID(): string {
      return ZelvoModel.getUserID();
    },
    set userID(id: string | null) {
      SettingsModel.setProperty(SettingsModel.USER_ID, id || null);
    },
  };
  private _menuOpen = false;

  constructor() {
    super();
    ZelvoModel.instance = this;
    AppDispatcher.addEventListener(AppEvent.APP_USER_UNLOGGED, () => (this.account.userID = null), this);
  }

  /** The main menu is open; bars beside it follow this model's change events. */
  get menuOpen(): boolean {
    return this._menuOpen;
  }

  set menuOpen(open: boolean) {
    if (open === this._menuOpen) return;
    this._menuOpen = open;
    this.notifyChange('menuOpen');
  }

  /** The user logged in to the account. */
  get currentUser(): { id: string | null } | null {
    return UserApiState.USER;
  }

  get state(): { modelsCSV: any } {
    return { modelsCSV: this.modelsCSV };
  }

  /** Keeps the field types made from the rows of the field-model file. */
  initModelsCSV(rows: unknown[]): void {
    this.modelsCSV = ZelvoModel.records.fieldTypes(rows);
  }

  /** Id of the user logged in to the drive. */
  static getCurrentUserID(): string | null {
    return ZelvoModel.instance?.currentUser?.id ?? null;
  }

  static getCurrentProfileID(): string | null {
    return ZelvoModel.records.currentProfileId();
  }

  /** The profile that the item belongs to: its own, else the current one of its data service. */
  static getCurrentItemProfileID(item: any): string | null {
    if (item?.profile_id) return item.profile_id;
    return ZelvoModel.instance && ZelvoModel.records.currentProfileIdOf(item);
  }

  /** The form id in the letter case in which ids are stored. */
  static getValidItemId(id: string | null | undefined): string {
    return id ? `id${id.slice(2).toUpperCase()}` : '';
  }

  /** Id of the account: the stored one, else a digest of the user's e-mail, else an empty text. */
  static getUserID(): string {
    const id = SettingsModel.getProperty(SettingsModel.USER_ID);
    if (id) return String(id);
    return MD5Util.getMD5(SettingsModel.getProperty(SettingsModel.USER_EMAIL)) ?? '';
  }
}
