/** Values kept in memory until the application ends. */
export class MemCache {
  static readonly ITEMS = new Map<string, any>();

  /** The value, or none. */
  static getItem(key: string): any {
    return MemCache.ITEMS.get(key) ?? null;
  }

  /** Whether there is a value other than none. */
  static hasItem(key: string): boolean {
    return MemCache.getItem(key) !== null;
  }

  /** Keeps a value. */
  static setItem(key: string, value: unknown): void {
    MemCache.ITEMS.set(key, value);
  }

  /** Forgets a value. */
  static removeItem(key: string): void {
    MemCache.ITEMS.delete(key);
  }

  /** Forgets every value whose key contains the text, wherever it stands. */
  static removeItemsByPrefix(text: string): void {
    for (const key of MemCache.ITEMS.keys()) {
      if (key.includes(text)) MemCache.ITEMS.delete(key);
    }
  }
}
