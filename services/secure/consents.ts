import { join } from 'node:path';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { open } from 'lmdb';
import { ValidationUtil } from '#checks/ValidationUtil';
import { deployment } from '#settings/deployment';
import { MD5Util } from '#util/MD5Util';
import type { ServiceOptions } from '../options';
import { readText } from './readText';

/** Consents to service and to marketing; the third one is unused. */
type Consents = [service: number, marketing: number, third: number];

const BLOCKED = 2;

/** Keeps the consents of mail addresses. An address that begins with "zablokowany" counts as blocked. */
export function consents({ dataDir }: ServiceOptions): Hono {
  const known = open<Consents, string>({ path: join(dataDir, 'consents') });
  return new Hono().get('/', (c) => {
    const [query, digest] = new URL(c.req.url).search.slice(1).split('&ref=');
    if (digest !== MD5Util.getMD5(deployment.keys.consents + query)) throw new HTTPException(403, { message: 'Błędny podpis' });
    const mail = readText(c.req.query('mail') ?? '').toLowerCase();
    if (!ValidationUtil.isValidEmail(mail)) throw new HTTPException(400, { message: 'Podaj adres e-mail' });
    if (mail.startsWith('zablokowany')) return c.json({ data: JSON.stringify([BLOCKED, 0, 0]) });
    if (c.req.query('type') === 'update') {
      const given = (c.req.query('value') ?? '').split(',');
      const [service, marketing] = known.get(mail) ?? [0, 0];
      known.putSync(mail, [given.includes('service') ? 1 : service, given.includes('marketing') ? 1 : marketing, 0]);
    }
    const answer = known.get(mail);
    return c.json({ data: answer ? JSON.stringify(answer) : '' });
  });
}
