import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { base64ToBytes, bytesToBase64, bytesToText } from '#util/conversions';

const SETTING = 'KVD_LOCK_TOKEN2';
/** How earlier releases kept it: between random characters. */
const OLD_LENGTH = 96;
const VECTOR_SIZE = 12;

/** Holds the key of the account's data until the page is left, and when the user wants it for later starts as well. */
export async function holdKey(key: string, remember: boolean): Promise<void> {
  KavelDriveSettings.TEMP_ENCRYPTION_KEY = key;
  SettingsModel.setProperty('KVD_ENCRYPTED', true);
  // Only secure pages have the browser's ciphers.
  if (!remember || !crypto.subtle) return;
  const iv = crypto.getRandomValues(new Uint8Array(VECTOR_SIZE));
  const wrapped = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await guardKey(), new TextEncoder().encode(key));
  SettingsModel.setProperty(SETTING, bytesToBase64(new Uint8Array([...iv, ...new Uint8Array(wrapped)])));
}

/** Takes up the key that the user has had remembered. Without it he is asked for the password again. */
export async function recallKey(): Promise<void> {
  const stored = SettingsModel.getProperty(SETTING);
  if (!stored || KavelDriveSettings.TEMP_ENCRYPTION_KEY) return;
  if (stored.length === OLD_LENGTH) {
    await holdKey(stored.slice(32, 64), true);
    return;
  }
  try {
    const bytes = base64ToBytes(stored);
    const algorithm = { name: 'AES-GCM', iv: bytes.subarray(0, VECTOR_SIZE) };
    const key = await crypto.subtle.decrypt(algorithm, await guardKey(), bytes.subarray(VECTOR_SIZE));
    KavelDriveSettings.TEMP_ENCRYPTION_KEY = bytesToText(new Uint8Array(key));
  } catch (error) {
    console.warn('recallKey', error);
  }
}

/** A key that the browser keeps and never hands out: what is stored under it can be read in this browser alone. */
async function guardKey(): Promise<CryptoKey> {
  const store = await openStore();
  const known = await settled<CryptoKey | undefined>(store('readonly').get(SETTING));
  if (known) return known;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await settled(store('readwrite').put(key, SETTING));
  return key;
}

async function openStore(): Promise<(mode: IDBTransactionMode) => IDBObjectStore> {
  const request = indexedDB.open('zelvo', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('keys');
  const database = await settled(request);
  return (mode) => database.transaction('keys', mode).objectStore('keys');
}

function settled<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
