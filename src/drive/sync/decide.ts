import type { DriveNote } from '#data/DriveNote';

/** A document of this device, as far as the drive is concerned. */
export interface LocalRecord {
  id: string;
  title: string;
  /** Its official receipt is there. */
  isLocked: boolean;
  deleted: boolean;
  note: DriveNote | null;
  /** Another one with each save. */
  state?: string;
}

/** What the drive answers of a record. */
export interface DiffEntry {
  /** None for what the drive does not have. */
  action?: string;
  /** Seconds on the drive's clock, as text. */
  cloudDate?: string;
  profilename?: string;
  profileyear?: string | number;
  isencrypted?: string;
  title?: string;
  /** Digest of the drive's copy, where the drive tells it. */
  checksum?: string;
  [member: string]: unknown;
}

export type Diff = Record<string, DiffEntry>;

/**
 * `fetch` the drive's copy, `send` the one here, tell the drive that the user has removed the document or hear it from there
 * (`drop`), or see that both are the same.
 */
export type Step = 'fetch' | 'send' | 'remove' | 'drop' | 'settle';

export function isChanged({ note }: LocalRecord): boolean {
  return !note || note.changes > 0;
}

/** The drive has the copy from which the one here comes. */
function knows({ note }: LocalRecord, { cloudDate, checksum }: DiffEntry): boolean {
  return note?.date === Number(cloudDate) && (!checksum || checksum in note.copies);
}

/**
 * The list with which the drive is asked. A changed document is left out, so that the answer names the copy that the drive
 * has: only by that is it seen whether somebody else has changed it as well. Clocks would not tell.
 */
export function listFor(records: readonly LocalRecord[]) {
  const unchanged = records.flatMap((record) => {
    const { id, title, isLocked, deleted, note } = record;
    if (!note || isChanged(record) || deleted) return [];
    const [checksum] = Object.keys(note.copies);
    return [[id, { datemod: note.date, title, isnoneditable: String(isLocked), checksum }] as const];
  });
  return Object.fromEntries(unchanged);
}

/**
 * What is to be done about a record, which this device or the drive may lack. A copy there that cannot be read gives way to whatever
 * the user does here.
 */
export function decide(record: LocalRecord | undefined, entry: DiffEntry, isReadable = true): Step | null {
  const isThere = entry.action === 'download';
  const fetch = isReadable ? 'fetch' : null;
  if (!record) return isThere ? fetch : null;
  if (isThere && isReadable && !knows(record, entry)) return fetch;
  if (isChanged(record)) return !record.deleted ? 'send' : isThere ? 'remove' : 'settle';
  // Removed here, and there again.
  if (isThere) return record.deleted ? fetch : null;
  return entry.action === 'upload' ? 'send' : entry.action === 'delete' ? 'drop' : null;
}
