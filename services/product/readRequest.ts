import type { Context } from 'hono';
import { base64decode } from '#util/conversions';
import { refuse } from './readReturn';

/** The texts of a request form by name, of fields that share a name the last. */
export async function readFields(c: Context): Promise<Partial<Record<string, string>>> {
  const body = await c.req.parseBody().catch(() => {
    throw refuse('Żądanie nie jest formularzem');
  });
  return Object.fromEntries(Object.entries(body).filter(([, value]) => typeof value === 'string')) as Record<string, string>;
}

/** The text that a field carries in Base64. */
export function readEncoded(text = ''): string {
  try {
    return base64decode(text);
  } catch {
    throw refuse('Plik nie jest zapisany w Base64');
  }
}
