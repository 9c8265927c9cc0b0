import { base64ToBytes, bytesToBase64, bytesToText } from '#util/conversions';

const PLACE = 'KVD_LOCK_TOKEN2';
const VECTOR_SIZE = 12;

/** Closes a key so that it opens in this browser alone. */
export async function wrap(key: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(VECTOR_SIZE));
  const wrapped = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await guardKey(), new TextEncoder().encode(key));
  return bytesToBase64(new Uint8Array([...iv, ...new Uint8Array(wrapped)]));
}

/** The key that `wrap` was given; throws in any other browser. */
export async function unwrap(wrapped: string): Promise<string> {
  const bytes = base64ToBytes(wrapped);
  const algorithm = { name: 'AES-GCM', iv: bytes.subarray(0, VECTOR_SIZE) };
  const key = await crypto.subtle.decrypt(algorithm, await guardKey(), bytes.subarray(VECTOR_SIZE));
  return bytesToText(new Uint8Array(key));
}

/** A key that the browser keeps and never hands out: what is stored under it can be read in this browser alone. */
async function guardKey(): Promise<CryptoKey> {
  const store = await openStore();
  const known = await settled<CryptoKey | undefined>(store('readonly').get(PLACE));
  if (known) return known;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await settled(store('readwrite').put(key, PLACE));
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
