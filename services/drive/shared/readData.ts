import type { Context } from 'hono';
import { parseRecord, readFields } from '../../product/readRequest';
import { DriveRefusal } from './DriveRefusal';
import type { Fields } from './SharedRecords';

/** Characters of a title or a message: others get them with their lists. */
export const MAX_TEXT = 2000;

/** The id of a record, an empty text for what can be none. */
export function readId(id: unknown): string {
  return typeof id === 'string' && /^[\w-]{1,100}$/.test(id) ? id : '';
}

export async function readJSON(c: Context): Promise<object> {
  const { data = '' } = await readFields(c);
  try {
    return parseRecord(data);
  } catch {
    throw new DriveRefusal(400, 'Niepoprawne dane');
  }
}

/** A record as the application writes it; documents have their id under another name. */
export async function readData(c: Context): Promise<Fields & { title: string }> {
  const { uuid, ...fields } = (await readJSON(c)) as Record<string, unknown>;
  const id = readId(uuid ?? fields.id);
  const title = fields.title ?? '';
  if (!id || typeof title !== 'string' || title.length > MAX_TEXT) throw new DriveRefusal(400, 'Niepoprawne dane');
  return { ...fields, id, title };
}
