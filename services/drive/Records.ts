import type { Database, RootDatabase } from 'lmdb';
import { refusal } from './Accounts';
import { compare, type Held, hasChangedSince, isRemoved, type ListEntry, type Listed, toDownload } from './compare';

type Key = [accountId: string, recordId: string];

export interface Upload {
  entry: ListEntry & { datemod: number; cloudDate?: string };
  content: Uint8Array;
}

/** What one account may keep: bytes, and records, removed ones among them. */
const MAX_TOTAL = 1024 ** 3;
const MAX_RECORDS = 10_000;

/** The accounts' records, each account's apart. A change is there whole or not at all, and on the disk when it is answered. */
export class Records {
  private readonly records: Database<Held, Key>;
  private readonly contents: Database<Uint8Array, Key>;

  constructor(private readonly store: RootDatabase) {
    this.records = store.openDB({ name: 'records' });
    this.contents = store.openDB({ name: 'contents', encoding: 'binary' });
  }

  compare(accountId: string, listed: Listed): Record<string, ListEntry> {
    return compare(this.all(accountId), listed);
  }

  read(accountId: string, id: string): Uint8Array | undefined {
    return this.contents.get([accountId, id]);
  }

  /**
   * Keeps records that a device sends. One that others have changed since the copy on which the device worked is refused, and
   * the rest with it: the device must see the newer copy first. Tells which these are.
   */
  save(accountId: string, uploads: Record<string, Upload>): Record<string, ListEntry> {
    return this.store.transactionSync(() => {
      const held = this.all(accountId);
      const newer = Object.entries(uploads).flatMap(([id, { entry }]) => {
        const record = held.get(id);
        return hasChangedSince(record, entry.cloudDate) ? [[id, toDownload(record!)]] : [];
      });
      if (newer.length) return Object.fromEntries(newer);
      const sizes = new Map([...held].map(([id, { size }]) => [id, size]));
      for (const [id, { content }] of Object.entries(uploads)) sizes.set(id, content.length);
      const total = [...sizes.values()].reduce((sum, size) => sum + size, 0);
      if (total > MAX_TOTAL || sizes.size > MAX_RECORDS) throw refusal(413, 'Na dysku nie ma już miejsca');
      for (const [id, { entry, content }] of Object.entries(uploads)) {
        if (isRemoved(held.get(id), entry)) continue;
        this.records.putSync([accountId, id], { dateMod: entry.datemod, deleted: false, size: content.length, entry });
        this.contents.putSync([accountId, id], content);
      }
      return {};
    });
  }

  /** What others have changed since stays: the device that removes it has not seen that. */
  remove(accountId: string, id: string, dateMod: number, entry: ListEntry): void {
    this.store.transactionSync(() => {
      const held = this.records.get([accountId, id]);
      if (hasChangedSince(held, dateMod) || (!held && this.all(accountId).size >= MAX_RECORDS)) return;
      this.records.putSync([accountId, id], { dateMod, deleted: true, size: 0, entry: { ...held?.entry, ...entry } });
      this.contents.removeSync([accountId, id]);
    });
  }

  clear(accountId: string): void {
    this.store.transactionSync(() => {
      for (const id of this.all(accountId).keys()) {
        this.records.removeSync([accountId, id]);
        this.contents.removeSync([accountId, id]);
      }
    });
  }

  private all(accountId: string): Map<string, Held> {
    const rows = this.records.getRange({ start: [accountId, ''], end: [accountId, '\uffff'] });
    return new Map(rows.map(({ key: [, id], value }) => [id, value] as const));
  }
}
