import { join } from 'node:path';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { deployment } from '#settings/deployment';
import { MD5Util } from '#util/MD5Util';
import type { ServiceOptions } from '../options';
import { readKept, writeKept } from '../server/keptFiles';
import { readText } from './readText';

/** Consents to service and to marketing; the third one is unused. */
type Consents = [service: number, marketing: number, third: number];

const BLOCKED = 2;

/** Keeps the consents of mail addresses. An address that begins with "zablokowany" counts as blocked. */
export function consents({ dataDir }: ServiceOptions): Hono {
  const path = join(dataDir, 'consents.json');
  return new Hono().get('/', (c) => {
    const [query, digest] = new URL(c.req.url).search.slice(1).split('&ref=');
    if (digest !== MD5Util.getMD5(deployment.keys.consents + query)) throw new HTTPException(403, { message: 'Błędny podpis' });
    const mail = readText(c.req.query('mail') ?? '').toLowerCase();
    if (!mail.includes('@')) throw new HTTPException(400, { message: 'Podaj adres e-mail' });
    if (mail.startsWith('zablokowany')) return c.json({ data: JSON.stringify([BLOCKED, 0, 0]) });
    const known = new Map(Object.entries(readKept<Record<string, Consents>>(path) ?? {}));
    if (c.req.query('type') === 'update') {
      const given = (c.req.query('value') ?? '').split(',');
      const [service, marketing] = known.get(mail) ?? [0, 0];
      known.set(mail, [given.includes('service') ? 1 : service, given.includes('marketing') ? 1 : marketing, 0]);
      writeKept(path, Object.fromEntries(known));
    }
    const answer = known.get(mail);
    return c.json({ data: answer ? JSON.stringify(answer) : '' });
  });
}
