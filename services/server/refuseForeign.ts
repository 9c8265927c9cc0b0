import type { MiddlewareHandler } from 'hono';
import { cors } from 'hono/cors';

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

/**
 * Sites that somebody visits reach his machine through his browser: only the application's own pages are answered, and those of
 * the site that the services were started for.
 */
export function refuseForeign(site?: string): MiddlewareHandler {
  const friend = site && new URL(site).origin;
  const answerFriend = cors({ origin: friend ?? '', credentials: true });
  return async (c, next) => {
    const address = new URL(c.req.url);
    const origin = c.req.header('origin');
    if (isLocal(address)) {
      if (!origin || origin === address.origin) return next();
      if (origin === friend) return answerFriend(c, next);
    }
    return c.json({ message: 'Usługi lokalne odpowiadają tylko własnej stronie' }, 403);
  };
}
