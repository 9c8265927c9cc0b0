import { join } from 'node:path';
import { Hono } from 'hono';
import { open } from 'lmdb';
import type { ServiceOptions } from '../options';
import { Accounts } from './Accounts';
import { accountRoutes, loginRoutes } from './accountRoutes';
import { debugRoutes } from './debugRoutes';
import { mailedLinks } from './mailedLinks';
import { memberOnly } from './memberOnly';
import { Records } from './Records';
import { recordRoutes } from './recordRoutes';
import { showAttached } from './shared/attachmentRoutes';
import { SharedRecords } from './shared/SharedRecords';
import { sharedRoutes } from './shared/sharedRoutes';
import { userRoutes } from './userRoutes';

/** The drive: people's returns, for each of their devices. What it answers for is on the disk, whole after a kill at any moment. */
export function driveServer(options: ServiceOptions): Hono {
  const store = open({ path: join(options.dataDir, 'drive') });
  const accounts = new Accounts(store);
  const records = new Records(store);
  const shared = new SharedRecords(store, (mail) => accounts.find(mail) !== undefined);
  const service = new Hono();
  service.route('/', mailedLinks(accounts, options));
  service.route('/', showAttached(shared));
  service.route('/api', debugRoutes());
  service.route('/api', loginRoutes(accounts, options));
  service.use('/api/*', memberOnly(accounts));
  service.route('/api', userRoutes(accounts));
  service.route('/api', accountRoutes(accounts, records, shared));
  service.route('/api', recordRoutes(records, accounts));
  service.route('/api', sharedRoutes(shared, options));
  return service;
}
