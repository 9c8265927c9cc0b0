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

  static get userName(): string | null {
    return SettingsModel.getProperty(KavelDriveSettings.USER_NAME);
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
