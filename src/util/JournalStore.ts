import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import type { JournalEntry } from './Journal';

interface Change {
  key: string;
  value: string | null;
  time: number;
}

interface Schema extends DBSchema {
  changes: { key: string; value: Change; indexes: { time: number } };
}

/** Milliseconds after which the browser has written its own store to the disk, however much there was to write. */
const SAFE = 3600_000;

/** The journal's database: of each entry its last change, in the order of time. */
export class JournalStore {
  private constructor(private readonly database: IDBPDatabase<Schema>) {}

  static async open(name: string): Promise<JournalStore> {
    const database = await openDB<Schema>(name, 1, {
      upgrade: (created) => {
        created.createObjectStore('changes', { keyPath: 'key' }).createIndex('time', 'time');
      },
    });
    return new JournalStore(database);
  }

  /** Ends when the entries are on the disk. */
  async write(entries: readonly JournalEntry[], time: number): Promise<void> {
    const transaction = this.database.transaction('changes', 'readwrite', { durability: 'strict' });
    // What the browser's store does not have is missing there until it is removed.
    const puts = entries.map(({ isRefused, key, value }) =>
      transaction.store.put({ key, value, time: isRefused ? Infinity : time }),
    );
    // A page that ends at this moment would take back what it has not committed.
    transaction.commit?.();
    await Promise.all([...puts, transaction.done]);
  }

  /** The changes after a time, and the time of the last one; those that everybody has are let go of. */
  async readSince(time: number): Promise<{ entries: JournalEntry[]; last: number }> {
    const index = this.database.transaction('changes', 'readwrite').store.index('time');
    const missed = await index.getAll(IDBKeyRange.lowerBound(time, true));
    const old = IDBKeyRange.upperBound(Math.min(time, Date.now() - SAFE));
    for (let cursor = await index.openCursor(old); cursor; cursor = await cursor.continue()) void cursor.delete();
    return { entries: missed, last: Math.max(0, ...missed.map((change) => change.time).filter(Number.isFinite)) };
  }
}
