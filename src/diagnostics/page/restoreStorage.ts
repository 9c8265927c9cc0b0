import { base64decode } from '#util/conversions';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** The drive of another person is never opened here. */
const LEFT_OUT = /KVD|DRIVE/;

/**
 * Puts the values of a service-data file in place of all that this browser holds. A file that cannot be read or does not fit
 * throws, and everything stays as it was.
 */
export function restoreStorage(text: string): void {
  const values = Object.entries<string>(JSON.parse(text))
    .filter(([key]) => (key === 'forms' || key.includes('.')) && !LEFT_OUT.test(key))
    .map(([key, value]): [string, string] => [key, base64decode(value)]);
  const before = LocalStorageProxy.getKeys().map((key): [string, string] => [key, LocalStorageProxy.getItem(key)!]);
  replaceAll(values);
  if (values.every(([key, value]) => LocalStorageProxy.getItem(key) === value)) return;
  replaceAll(before);
  throw new Error('Brak miejsca w pamięci przeglądarki');
}

function replaceAll(values: [key: string, value: string][]): void {
  for (const key of LocalStorageProxy.getKeys()) LocalStorageProxy.removeItem(key);
  for (const [key, value] of values) LocalStorageProxy.setItem(key, value);
}
