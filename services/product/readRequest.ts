import type { Context } from 'hono';
import { base64decode } from '#util/conversions';
import { refuse } from './readReturn';

/** Far more than any form has: reading one field after another takes long. */
const MAX_FIELDS = 10_000;

/** The texts of a request form by name, of fields that share a name the last. */
export async function readFields(c: Context): Promise<Partial<Record<string, string>>> {
  if (!c.req.bodyCache.formData) {
    // What stands between two fields. Whoever names several types may mean any of them.
    const between = /^multipart[^,]*$/i.test(c.req.header('content-type') ?? '') ? '\r\n--' : /&|\r\n--/;
    const content = Buffer.from(await c.req.arrayBuffer()).toString('latin1');
    if (content.split(between, MAX_FIELDS).length === MAX_FIELDS) throw refuse('Formularz ma zbyt wiele pól');
  }
  const body = await c.req.parseBody().catch(() => {
    throw refuse('Żądanie nie jest formularzem');
  });
  return Object.fromEntries(Object.entries(body).filter(([, value]) => typeof value === 'string')) as Record<string, string>;
}

/** Far more levels than any record has: whatever writes one goes through them one in another. And more characters. */
const MAX_LEVELS = 200;
const MAX_RECORD = 3 * 1024 * 1024;

/** The record that a text in JSON holds; any other text throws. */
export function parseRecord(text: string): Record<string, any> {
  if (text.length > MAX_RECORD) throw new Error('Dane są za długie');
  const record = JSON.parse(text);
  if (hasLevels(record, MAX_LEVELS)) throw new Error('Dane mają zbyt wiele poziomów');
  return Object(record);
}

function hasLevels(value: unknown, count: number): boolean {
  if (typeof value !== 'object' || !value) return false;
  return count === 0 || Object.values(value).some((inner) => hasLevels(inner, count - 1));
}

/** The text that a field carries in Base64. */
export function readEncoded(text = ''): string {
  try {
    return base64decode(text);
  } catch {
    throw refuse('Plik nie jest zapisany w Base64');
  }
}
