import { join } from 'node:path';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { cors } from 'hono/cors';
import { createMiddleware } from 'hono/factory';
import { open } from 'lmdb';
import type { ServiceOptions } from '../options';
import { readFields } from '../product/readRequest';
import { Accounts, type Member, refusal } from './Accounts';
import { accountRoutes, loginRoutes } from './accountRoutes';
import { debugRoutes } from './debugRoutes';
import { mailedLinks } from './mailedLinks';
import { Records } from './Records';
import { MAX_SIZE, recordRoutes } from './recordRoutes';
import { SharedRecords } from './shared/SharedRecords';
import { sharedRoutes } from './shared/sharedRoutes';

const HEADERS = ['authorization', 'x-request-id', 'accept'];

/** The drive: people's returns, for each of their devices. What it answers for is on the disk, whole after a kill at any moment. */
export function driveServer(options: ServiceOptions): Hono {
  const store = open({ path: join(options.dataDir, 'drive') });
  const accounts = new Accounts(store);
  const records = new Records(store);
  const shared = new SharedRecords(store);
  const memberOnly = createMiddleware<Member>(async (c, next) => {
    const [, token] = /^Bearer (.+)$/.exec(c.req.header('authorization') ?? '') ?? [];
    const opened = accounts.open('access', token);
    if (!opened) throw refusal(401, 'Zaloguj się ponownie');
    accounts.passLock(opened.account, (await readFields(c)).lockToken);
    c.set('account', opened.account);
    c.set('login', opened.login);
    await next();
  });
  const service = new Hono();
  service.use(cors({ origin: '*', allowMethods: ['GET', 'POST'], allowHeaders: HEADERS }), bodyLimit({ maxSize: MAX_SIZE }));
  service.route('/', mailedLinks(accounts));
  service.route('/api', debugRoutes());
  service.route('/api', loginRoutes(accounts, options));
  service.use('/api/*', memberOnly);
  service.route('/api', accountRoutes(accounts, records, shared));
  service.route('/api', recordRoutes(records, accounts));
  service.route('/api', sharedRoutes(shared));
  return service;
}
