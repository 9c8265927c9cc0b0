import { strToU8, zipSync } from 'fflate';
import { base64encode } from '#util/conversions';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** A document that goes along with a ticket. */
export interface TicketFile {
  fileName: string;
  binary: ArrayBuffer | Uint8Array;
}

/** Settings that open the user's drive: they never leave the device. */
const CREDENTIALS = ['KVD_ACCESS_TOKEN', 'KVD_REFRESH_TOKEN', 'LOCK_TOKEN', 'KVD_LOCK_TOKEN2'].map((key) => `settings.${key}`);

/** The stored values whose keys pass, each as the Base64 text of its UTF-8 bytes; the keys to the user's drive never do. */
export function readStorage(isWanted: (key: string) => boolean): Record<string, string> {
  const keys = LocalStorageProxy.getKeys().filter((key) => isWanted(key) && !CREDENTIALS.includes(key));
  return Object.fromEntries(keys.map((key) => [key, base64encode(LocalStorageProxy.getItem(key) ?? '')]));
}

/** The archive that the mail service takes: a header that says what to send to whom, and what goes along with it. */
export function packMail(
  header: Record<string, string>,
  storage: string | null = null,
  files: readonly TicketFile[] = [],
  log: string | null = null,
): Uint8Array<ArrayBuffer> {
  const entries: Record<string, Uint8Array> = {};
  if (storage !== null) entries['localStorage.json'] = strToU8(storage);
  for (const { fileName, binary } of files) entries[freeName(entries, fileName)] = new Uint8Array(binary);
  entries['_json.data'] = strToU8(JSON.stringify(header));
  if (log !== null) entries['logs.html'] = strToU8(log);
  return zipSync(entries, { level: 0 });
}

/** Two returns may bear one name. */
function freeName(entries: object, fileName: string): string {
  let name = `${fileName}.xml`;
  for (let number = 2; name in entries; number++) name = `${fileName} (${number}).xml`;
  return name;
}
