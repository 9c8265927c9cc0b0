/** What the file list says of a record. The drive keeps all of it, and tells other devices some. */
export type ListEntry = Record<string, unknown>;

/** A record as the drive holds it; of a removed one nobody can get the content any more. */
export interface Held {
  /** Seconds on the drive's clock. */
  dateMod: number;
  deleted: boolean;
  /** Bytes of the content. */
  size: number;
  entry: ListEntry;
}

export type Listed = Record<string, { datemod: number; title?: string; checksum?: string }>;

/** Times that differ by a rounded second count as equal. */
const SAME = 1;

/** What a device that lists its records is to do so that it holds what the drive does. */
export function compare(held: ReadonlyMap<string, Held>, listed: Listed): Record<string, ListEntry> {
  const actions: Record<string, ListEntry> = {};
  for (const [id, { datemod, title, checksum }] of Object.entries(listed)) {
    const record = held.get(id);
    const upload = { action: 'upload', title };
    if (!record) actions[id] = upload;
    else if (record.deleted) actions[id] = datemod > record.dateMod ? upload : { action: 'delete', ...profileOf(record) };
    else if (datemod > record.dateMod + SAME) actions[id] = upload;
    else if (datemod < record.dateMod - SAME || (checksum && checksum !== record.entry.checksum))
      actions[id] = toDownload(record);
  }
  for (const [id, record] of held) {
    if (!record.deleted && !Object.hasOwn(listed, id)) actions[id] = toDownload(record);
  }
  return actions;
}

/** Others have changed the record since the copy on which a device has worked. */
export function hasChangedSince(record: Held | undefined, date: unknown): boolean {
  return Boolean(record && !record.deleted && date !== undefined && Math.abs(Number(date) - record.dateMod) > SAME);
}

/** This very copy has been removed: a request that was long on its way must not bring it back. */
export function isRemoved(record: Held | undefined, { datemod, checksum }: ListEntry): boolean {
  return Boolean(record?.deleted && datemod === record.dateMod && checksum === record.entry.checksum);
}

export function toDownload(record: Held): ListEntry {
  const { isencrypted, title, checksum } = record.entry;
  return { action: 'download', cloudDate: String(record.dateMod), ...profileOf(record), isencrypted, title, checksum };
}

function profileOf({ entry: { profilename, profileyear } }: Held): ListEntry {
  return { profilename, profileyear: String(profileyear) };
}
