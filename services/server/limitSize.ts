import type { MiddlewareHandler } from 'hono';
import { bodyLimit } from 'hono/body-limit';

const MB = 1024 * 1024;

/** What an address takes where it is not a megabyte, by how its path begins. */
const SIZES = {
  '/api/epit/init': MB / 100,
  '/api/import/': 20 * MB,
  '/api/print/': 20 * MB,
  '/api/zelvo/': 20 * MB,
  '/drive/api/attachments/add/': 50 * MB,
  '/drive/api/items/': 5 * MB,
  '/drive/api/syncFiles': 5 * MB,
  '/drive/api/uploadMany': 20 * MB,
  '/gateway': MB / 4,
  '/secure/brisko/mail_file/': 50 * MB,
  '/secure/online/proxy.php': MB / 4,
};

/** More than any honest request holds is refused before anybody reads it: meanwhile all others would wait. */
export const limitSize: MiddlewareHandler = (c, next) => {
  const [, maxSize = MB] = Object.entries(SIZES).find(([path]) => c.req.path.startsWith(path)) ?? [];
  return bodyLimit({ maxSize })(c, next);
};
