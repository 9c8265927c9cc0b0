import { LocalStorageProxy } from './LocalStorageProxy';

/** A listener for the browser's event `storage`: hears what another window of this edition has changed, none as key for everything. */
export function otherWindows(hear: (key: string | null, value: string | null) => void): (event: StorageEvent) => void {
  return ({ key: storeKey, newValue }) => {
    const key = storeKey && LocalStorageProxy.nameOf(storeKey);
    if (key || storeKey === null) hear(key, newValue);
  };
}
