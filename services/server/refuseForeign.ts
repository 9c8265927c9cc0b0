import type { MiddlewareHandler } from 'hono';

const LOCAL = ['localhost', '127.0.0.1', '[::1]'];

/** Whether a browser asks for this machine by its own name: any other name may be a site's that leads here. */
export function isLocal(address: URL): boolean {
  return LOCAL.includes(address.hostname);
}

/** Sites that somebody visits reach his machine through his browser: only the application's own pages are answered. */
export const refuseForeign: MiddlewareHandler = async (c, next) => {
  const address = new URL(c.req.url);
  const origin = c.req.header('origin');
  if (isLocal(address) && (!origin || origin === address.origin)) return next();
  return c.json({ message: 'Usługi lokalne odpowiadają tylko własnej stronie' }, 403);
};
