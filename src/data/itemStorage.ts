import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { MemCache } from '#util/MemCache';

/** What keeps stored items: `localStorage`, or `MemCache` until the page is left. */
export type ItemStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** Under this prefix the browser keeps what lives in memory, so that closing the page loses nothing that the drive lacks. */
const UNSENT = 'unsent.';
/** Items in memory of which the browser had no room for the last copy. */
const ahead = new Set<string>();
/** Whether a copy is the present user's. */
let isMeant: (key: string) => boolean = () => false;

/** The key under which an item is stored. */
export function keyOf(table: string, id: string, profileId: string | null): string {
  return ['table', table, profileId, id].filter(Boolean).join('.');
}

/** The keys of a table's items, of one profile or of all. */
export function keysOf(table: string, profileId: string | null = null): string[] {
  const prefix = `${keyOf(table, '', profileId)}.`;
  const stored = LocalStorageProxy.getKeys();
  const copied = stored.filter((key) => key.startsWith(UNSENT + prefix)).map((key) => key.slice(UNSENT.length));
  const keys = new Set([...MemCache.ITEMS.keys(), ...stored, ...copied.filter(isMeant)]);
  return [...keys].filter((key) => key.startsWith(prefix));
}

/** An item as it was stored last, also where another window has done that: of what lives in memory the browser keeps a copy. */
export function readValue(key: string): string | null {
  const copy = ahead.has(key) ? null : readCopy(key);
  if (copy !== null && (MemCache.hasItem(key) || isMeant(key))) MemCache.setItem(key, copy);
  return MemCache.getItem(key) ?? LocalStorageProxy.getItem(key);
}

/** Stores a value in one place and removes it from the other; throws when the browser does not take it, and changes nothing. */
export function writeValue(key: string, value: string, inMemory: boolean): void {
  const copyKey = UNSENT + key;
  if (inMemory) {
    MemCache.setItem(key, value);
    replaceValue(key, copyKey, value);
    if (readCopy(key) === value) ahead.delete(key);
    else ahead.add(key);
  } else {
    const copy = LocalStorageProxy.getItem(copyKey);
    LocalStorageProxy.removeItem(copyKey);
    try {
      LocalStorageProxy.writeItem(key, value);
    } catch (error) {
      if (copy !== null) LocalStorageProxy.setItem(copyKey, copy);
      throw error;
    }
    MemCache.removeItem(key);
  }
}

/** Keeps in memory alone what the drive has: another window may be writing its copy of the item at this moment. */
export function keepInMemory(key: string, value: string): void {
  MemCache.setItem(key, value);
  ahead.delete(key);
  for (const one of [key, UNSENT + key]) if (LocalStorageProxy.hasProperty(one)) LocalStorageProxy.removeItem(one);
}

export function removeValue(key: string): void {
  MemCache.removeItem(key);
  LocalStorageProxy.removeItem(key);
  LocalStorageProxy.removeItem(UNSENT + key);
}

/** The item of whose copy a key of the browser's store tells, if it is one. */
export function itemOfCopy(key: string | null): string | null {
  return key?.startsWith(UNSENT) ? key.slice(UNSENT.length) : null;
}

/** Whether the drive has all of an item that lives in memory: only until then the browser keeps a copy. */
export function isAllSent(key: string): boolean {
  return MemCache.hasItem(key) && !ahead.has(key) && readCopy(key) === null;
}

/** Lets go of an item that lives in memory, unless the drive has yet to get something of it; tells whether it is gone. */
export function forgetSent(key: string): boolean {
  return isAllSent(key) && MemCache.ITEMS.delete(key);
}

/** Whether an item that lives in memory is there again after the page was left. */
export function outlastsPage(key: string): boolean {
  return LocalStorageProxy.hasProperty(key) || LocalStorageProxy.hasProperty(UNSENT + key);
}

/** Lets go of what the browser keeps of an item in memory, which is that item then. */
export function dropCopy(key: string): void {
  readValue(key);
  LocalStorageProxy.removeItem(UNSENT + key);
}

/** What the browser keeps of an item that lived in memory. */
export function readCopy(key: string): string | null {
  return LocalStorageProxy.getItem(UNSENT + key);
}

/** Lets go of an item in memory of which the browser has a copy: it comes back with `restoreUnsent`. */
export function putAside(key: string): void {
  if (readCopy(key) !== null) MemCache.removeItem(key);
}

/** From now on the copies of these items count: what earlier pages and other windows keep in memory is there as well. */
export function countCopies(areMeant: typeof isMeant): void {
  isMeant = areMeant;
}

/** Puts a value in place of another: the browser may have no room for both. One that it does not take leaves the other. */
function replaceValue(oldKey: string, key: string, value: string): void {
  const old = LocalStorageProxy.getItem(oldKey);
  LocalStorageProxy.removeItem(oldKey);
  LocalStorageProxy.setItem(key, value);
  if (old !== null && !LocalStorageProxy.hasProperty(key)) LocalStorageProxy.setItem(oldKey, old);
}
