import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import type { JournalEntry } from './Journal';

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  content: ArrayBuffer;
}

interface Change {
  key: string;
  value: string | null | Sealed;
  time: number;
}

interface Schema extends DBSchema {
  changes: { key: string; value: Change; indexes: { time: number } };
  keys: { key: string; value: CryptoKey };
}

/** Milliseconds after which the browser has written its own store to the disk, however much there was to write. */
const SAFE = 3600_000;
const ALGORITHM = 'AES-GCM';

/** The journal's database: of each entry its last change, in the order of time. */
export class JournalStore {
  private constructor(private readonly database: IDBPDatabase<Schema>) {}

  static async open(): Promise<JournalStore> {
    const database = await openDB<Schema>('zelvo-journal', 1, {
      upgrade: (created) => {
        created.createObjectStore('changes', { keyPath: 'key' }).createIndex('time', 'time');
        created.createObjectStore('keys');
      },
    });
    return new JournalStore(database);
  }

  /** Ends when the entries are on the disk. */
  async write(entries: readonly JournalEntry[], time: number, isSecret: boolean): Promise<void> {
    const changes: Change[] = [];
    for (const { isRefused, key, value } of entries) {
      // What the browser's store does not have is missing there until it is removed.
      changes.push({
        key,
        value: value !== null && isSecret ? await this.seal(value) : value,
        time: isRefused ? Infinity : time,
      });
    }
    const { done, store } = this.database.transaction('changes', 'readwrite', { durability: 'strict' });
    await Promise.all([...changes.map((change) => store.put(change)), done]);
  }

  /** The changes after a time, and the time of the last one; those that everybody has are let go of. */
  async readSince(time: number): Promise<{ entries: JournalEntry[]; last: number }> {
    const index = this.database.transaction('changes', 'readwrite').store.index('time');
    const missed = await index.getAll(IDBKeyRange.lowerBound(time, true));
    const old = IDBKeyRange.upperBound(Math.min(time, Date.now() - SAFE));
    for (let cursor = await index.openCursor(old); cursor; cursor = await cursor.continue()) void cursor.delete();
    const entries: JournalEntry[] = [];
    for (const { key, value } of missed) {
      entries.push({ key, value: value && typeof value === 'object' ? await this.unseal(value) : value });
    }
    return { entries, last: Math.max(0, ...missed.map((change) => change.time).filter(Number.isFinite)) };
  }

  clear(): Promise<void> {
    return this.database.clear('changes');
  }

  private async seal(value: string): Promise<Sealed> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    return {
      iv,
      content: await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await this.key(), new TextEncoder().encode(value)),
    };
  }

  private async unseal({ content, iv }: Sealed): Promise<string> {
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: ALGORITHM, iv }, await this.key(), content));
  }

  /** The browser keeps it and never hands it out: what is closed with it opens here alone. */
  private async key(): Promise<CryptoKey> {
    const known = await this.database.get('keys', ALGORITHM);
    if (known) return known;
    const key = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, ['encrypt', 'decrypt']);
    await this.database.put('keys', key, ALGORITHM);
    return key;
  }
}
