import { SettingsModel } from './SettingsModel';

const LOGIN_KEYS = [
  'KVD_TOKEN_TYPE',
  'KVD_ACCESS_TOKEN',
  'KVD_REFRESH_TOKEN',
  'KVD_TOKEN_EXPIRE_TIME',
  'LOCK_TOKEN',
  'KVD_LOCK_TOKEN2',
  'KVD_ENCRYPTED',
];

/** The drive login as the settings keep it. */
export class KavelDriveSettings {
  static readonly USER_MAIL = 'KAVEL_DRIVE_USER_MAIL';
  static readonly USER_NAME = 'KAVEL_DRIVE_USER_NAME';
  /** The key of the account's data until the application closes. */
  static TEMP_ENCRYPTION_KEY: string | null = null;

  static get userMail(): string | null {
    return SettingsModel.getProperty(KavelDriveSettings.USER_MAIL);
  }

  static set userMail(mail: string) {
    SettingsModel.setProperty(KavelDriveSettings.USER_MAIL, mail);
  }

  static get userName(): string | null {
    return SettingsModel.getProperty(KavelDriveSettings.USER_NAME);
  }

  static get accessToken(): string | null {
    return SettingsModel.getProperty('KVD_ACCESS_TOKEN');
  }

  static set accessToken(token: string | null) {
    SettingsModel.setProperty('KVD_ACCESS_TOKEN', token);
  }

  /** Whose login this browser holds; the drive may have yet to confirm it. */
  static get account(): string | null {
    return KavelDriveSettings.accessToken && KavelDriveSettings.userMail;
  }

  /** Milliseconds since the epoch, 0 when it is not known. */
  static get tokenExpireTime(): number {
    return Number(SettingsModel.getProperty('KVD_TOKEN_EXPIRE_TIME')) || 0;
  }

  /** Somebody has logged in here: each start sees whether he still is. */
  static get kvdEnabled(): boolean {
    return SettingsModel.getProperty('KVD_ENABLED') === true;
  }

  static set kvdEnabled(value: boolean) {
    SettingsModel.setProperty('KVD_ENABLED', value);
  }

  /** The account's data are encrypted on this side. */
  static get kvdEncrypted(): boolean {
    return SettingsModel.getProperty('KVD_ENCRYPTED') === true;
  }

  /** Whether the data of the account are encrypted, or a key to them is held. */
  static isEncrypted(): boolean {
    const key = KavelDriveSettings.TEMP_ENCRYPTION_KEY || SettingsModel.getProperty('KVD_LOCK_TOKEN2');
    return Boolean(key) || KavelDriveSettings.kvdEncrypted;
  }

  /** Forgets the login, and when asked who the user was. */
  static clearUserData(withUser = false): void {
    const userKeys = withUser ? [KavelDriveSettings.USER_MAIL, KavelDriveSettings.USER_NAME] : [];
    for (const key of [...LOGIN_KEYS, ...userKeys]) SettingsModel.removeProperty(key);
    KavelDriveSettings.TEMP_ENCRYPTION_KEY = null;
  }
}
