import type { Context } from 'hono';
import { readFields } from '../../product/readRequest';
import { DriveRefusal } from './DriveRefusal';
import type { Fields } from './SharedRecords';

export async function readJSON(c: Context): Promise<object> {
  const { data = '' } = await readFields(c);
  try {
    return Object(JSON.parse(data));
  } catch {
    throw new DriveRefusal(400, 'Niepoprawne dane');
  }
}

/** A record as the application writes it; documents have their id under another name. */
export async function readData(c: Context): Promise<Fields & { title: string }> {
  const { uuid, ...fields } = (await readJSON(c)) as Record<string, unknown>;
  const id = uuid ?? fields.id;
  const title = fields.title ?? '';
  const isRecord = typeof id === 'string' && /^[\w-]{1,100}$/.test(id) && typeof title === 'string';
  if (!isRecord) throw new DriveRefusal(400, 'Niepoprawne dane');
  return { ...fields, id, title };
}
