import type { MiddlewareHandler } from 'hono';

const LOCAL = ['localhost', '127.0.0.1', '[::1]'];

/** Whether an address names this machine itself: any other name may be a site's that leads here. */
function isLocal({ hostname }: URL): boolean {
  return LOCAL.includes(hostname);
}

/** Whether a page comes from a server of this machine. */
export function isPageOf(origin: string, { port }: { port: number }): boolean {
  if (!URL.canParse(origin)) return false;
  const address = new URL(origin);
  return isLocal(address) && address.port === String(port);
}

/** Sites that somebody visits reach his machine through his browser: only the application's own pages are answered. */
export const refuseForeign: MiddlewareHandler = async (c, next) => {
  const address = new URL(c.req.url);
  const origin = c.req.header('origin');
  if (isLocal(address) && (!origin || origin === address.origin)) return next();
  return c.json({ message: 'Usługi lokalne odpowiadają tylko własnej stronie' }, 403);
};
