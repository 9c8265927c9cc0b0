import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import { TABLE_DRIVE_NOTES } from '#data/DriveNote';
import { LocalDataService } from '#data/LocalDataService';
import { UserManager } from '#data/UserManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { nowTime } from '#util/clock';
import { KavelDriveActions } from './KavelDriveActions';
import type { KavelDriveLoginRegisterVO } from './KavelDriveLoginRegisterVO';
import type { Synchroniser } from './sync/Synchroniser';

type Operations = typeof import('./operations');

/**
 * The cloud drive as the rest of the application sees it: who is logged in, what is running, and what one can do. The doing is
 * fetched when it is needed. Whoever starts something need not wait for it: the user is told of its end.
 */
export class KavelDriveManager extends DriveManager {
  private synchroniser?: Promise<Synchroniser>;

  static override get i(): KavelDriveManager | null {
    return UserManager.i as KavelDriveManager | null;
  }

  static isAvailable(): boolean {
    return Config.isZelvo();
  }

  /** The user could keep his returns on the drive, and is not logged in there. */
  static canLogIn(): boolean {
    return KavelDriveManager.isAvailable() && !KavelDriveStatus.isAuthenticated;
  }

  /** He is told so unasked, unless he wants to hear no more of it. */
  static isOffered(): boolean {
    return KavelDriveManager.canLogIn() && !SettingsModel.getProperty(SettingsModel.CLOUD_REGISTER_LOGIN_BANNER);
  }

  constructor() {
    super();
    if (!KavelDriveManager.isAvailable()) return;
    const { MEMORY_COLLECTIONS } = LocalDataService;
    if (!MEMORY_COLLECTIONS.includes(TABLE_DRIVE_NOTES)) MEMORY_COLLECTIONS.push(DataService.TABLE_FORMS, TABLE_DRIVE_NOTES);
    KavelDriveManagerConfig.BASE_URL = SettingsModel.getProperty('KVD_BASE_URL') || KavelDriveManagerConfig.BASE_URL;
    const { accessToken, tokenExpireTime } = KavelDriveSettings;
    this.needsRefresh = Boolean(tokenExpireTime && tokenExpireTime < nowTime());
    if (accessToken && !this.needsRefresh) {
      this.isAuthenticated = true;
      this.initialized = true;
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_LOGGED));
    }
    // Before anything is read: what an earlier page kept in memory has yet to go back to its place.
    LocalDataService.initMemoryStorage();
    AppDispatcher.addEventListener(AppEvent.APP_SHOWN, () => this.start(), this);
  }

  override get isAuthenticated(): boolean {
    return KavelDriveStatus.isAuthenticated;
  }

  override set isAuthenticated(value: boolean) {
    if (value === KavelDriveStatus.isAuthenticated) return;
    KavelDriveStatus.isAuthenticated = value;
    this.notifyChange('isAuthenticated');
  }

  /** Opens the form to log in; `source` names the place that asks. */
  override login(source = '', data?: KavelDriveLoginRegisterVO): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.LOGIN, source, data));
  }

  override register(source = ''): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.REGISTER, source));
  }

  override resetPassword(): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.RESET_PASS, 'resetPassword'));
  }

  /** Asks whether to log in or to register. */
  loginRegister(source = ''): Promise<void> {
    return this.run((all) => new all.LoginRegisterOperation(this, source));
  }

  override logout(): Promise<void> {
    return this.run((all) => new all.DriveHandleLogout(this));
  }

  override changePassword(): Promise<void> {
    return this.run((all) => new all.DriveHandleChangePassword(this));
  }

  override deleteAccount(): Promise<void> {
    return this.run((all) => new all.DriveHandleDeleteAccount(this));
  }

  /** Brings the returns of this device and of the drive into step; `notify` tells the user of the end, in its own words if it has any. False when it did not work. */
  async synchronize(notify: boolean | string = true): Promise<boolean> {
    this.synchroniser ??= import('./operations').then(({ Synchroniser }) => new Synchroniser(this));
    const synchroniser = await this.synchroniser.catch((error) => {
      this.synchroniser = undefined;
      console.warn('KavelDriveManager', error);
    });
    return (await synchroniser?.synchronize(notify)) ?? false;
  }

  /** Has the user choose the password without which nobody reads his data on the drive. */
  encrypt(): Promise<void> {
    return this.run((all) => new all.DriveHandleEncrypt(this));
  }

  /** Sends the mail again that confirms a new account. */
  sendActivationLink(mail: string): Promise<void> {
    return this.run((all) => new all.DriveHandleSendActivationLink(mail));
  }

  override handleSessionLost(): void {
    void this.run((all) => new all.DriveHandleSessionLost(this));
  }

  /** The drive has let the user in; `userLogIn` when he has just asked for it. */
  takeLogin(userLogIn: boolean, notify: boolean | string = true): void {
    if (userLogIn || !this.isAuthenticated) {
      this.isAuthenticated = true;
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_LOGGED, null, { userLogIn }));
    }
    void this.synchronize(notify);
  }

  private async start(): Promise<void> {
    const { accessToken, kvdEnabled } = KavelDriveSettings;
    if (!accessToken && !kvdEnabled) return;
    await this.run((all) => new all.DriveHandleInit(this));
    if (this.synchroniser || !KavelDriveSettings.accessToken) return;
    // Without a connection the drive begins when there is one; what is saved until then is noted.
    window.addEventListener('online', () => this.start(), { once: true });
    if (this.isAuthenticated) void this.synchronize(false);
  }

  private async run(create: (operations: Operations) => Operation): Promise<void> {
    const done = import('./operations').then((operations) => create(operations).asyncExecute());
    await done.catch((fault) => console.warn('KavelDriveManager', fault));
  }
}
