import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { deployment } from '#settings/deployment';
import { MD5Util } from '#util/MD5Util';
import type { ServiceOptions } from '../options';

/** Keeps the errors that the application reports, a line each in the file of the day. */
export function logServer({ dataDir, day }: ServiceOptions): Hono {
  return new Hono().post('/api/logger/log', async (c) => {
    const record = await c.req.json().catch(() => null);
    if (typeof record?.message !== 'string') throw new HTTPException(400, { message: 'Wpis nie ma treści' });
    const { time, message, level, signature } = record;
    if (signature !== MD5Util.getMD5(deployment.keys.logClientSecret + time + message + level)) {
      throw new HTTPException(403, { message: 'Błędny podpis' });
    }
    appendFileSync(join(dataDir, `errors-${day}.jsonl`), `${JSON.stringify(record)}\n`);
    return c.json({ status: 'ok' });
  });
}
