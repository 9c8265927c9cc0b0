import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { unwrap, wrap } from './browserKey';
import { guardCopies } from './guardCopies';

const SETTING = 'KVD_LOCK_TOKEN2';
/** It may stand there as it is, too, between random characters: it is kept safe once it was read. */
const PLAIN_LENGTH = 96;

/** Holds the key of the account's data until the page is left, and when the user wants it for later starts as well. */
export async function holdKey(key: string, remember: boolean): Promise<void> {
  if (KavelDriveStatus.isOver()) return;
  KavelDriveSettings.TEMP_ENCRYPTION_KEY = key;
  SettingsModel.setProperty('KVD_ENCRYPTED', true);
  await guardCopies().catch((error) => console.warn('holdKey', error));
  // Only secure pages have the browser's ciphers.
  const wrapped = remember && crypto.subtle && (await wrap(key));
  if (wrapped && !KavelDriveStatus.isOver()) SettingsModel.setProperty(SETTING, wrapped);
}

/** Takes up the key that the user has had remembered. Without it he is asked for the password again. */
export async function recallKey(): Promise<void> {
  const stored = SettingsModel.getProperty(SETTING);
  if (!stored || KavelDriveSettings.TEMP_ENCRYPTION_KEY) return;
  if (stored.length === PLAIN_LENGTH) {
    await holdKey(stored.slice(32, 64), true);
    return;
  }
  try {
    KavelDriveSettings.TEMP_ENCRYPTION_KEY = await unwrap(stored);
  } catch (error) {
    console.warn('recallKey', error);
  }
}
