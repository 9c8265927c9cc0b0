/** The one way to the browser's lasting key-value store, which keeps texts only. */
export class LocalStorageProxy {
  static APP_PREFIX = '';
  static ENABLED = true;

  /** The stored text, or none. */
  static getItem(key: string): string | null {
    return enabled('getItem') ? (store()?.getItem(LocalStorageProxy.APP_PREFIX + key) ?? null) : null;
  }

  /** Stores a value in its text form; a write that the store refuses is dropped and the earlier value stays. */
  static setItem(key: string, value: unknown): void {
    if (!enabled('setItem')) return;
    try {
      localStorage.setItem(LocalStorageProxy.APP_PREFIX + key, String(value));
    } catch {
      // The store is full. Who must know reads the value back.
    }
  }

  /** Removes an entry. */
  static removeItem(key: string): void {
    if (enabled('removeItem')) store()?.removeItem(LocalStorageProxy.APP_PREFIX + key);
  }

  /** Whether there is an entry. */
  static hasProperty(key: string): boolean {
    return enabled('hasProperty') && LocalStorageProxy.getItem(key) !== null;
  }

  /** Removes everything, whatever its key. */
  static clear(): void {
    store()?.clear();
  }

  /** Removes every entry whose key begins with the prefix, which may not be empty. */
  static removeAllProperties(prefix: string): void {
    if (!enabled('removeAllProperties')) return;
    if (!prefix) throw new Error(`LocalStorageProxy.removeAllProperties Invalid argument: ${prefix}`);
    for (const key of LocalStorageProxy.getKeys()) {
      if (key.startsWith(prefix)) LocalStorageProxy.removeItem(key);
    }
  }

  /** The keys of all entries. */
  static getKeys(): string[] {
    const prefix = LocalStorageProxy.APP_PREFIX;
    return Object.keys(store() ?? {})
      .filter((key) => key !== '' && key.startsWith(prefix))
      .map((key) => key.slice(prefix.length));
  }
}

/** The browser's store, or none where the browser keeps it from the page. */
function store(): Storage | null {
  try {
    return localStorage;
  } catch {
    return null;
  }
}

function enabled(operation: string): boolean {
  if (!LocalStorageProxy.ENABLED) console.error(`LocalStorageProxy.${operation}`, 'not enabled');
  return LocalStorageProxy.ENABLED;
}
