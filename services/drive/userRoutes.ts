import { createHash } from 'node:crypto';
import { join } from 'node:path';
import { Hono } from 'hono';
import { open } from 'lmdb';
import type { ServiceOptions } from '../options';
import { type Account, Accounts, type Member } from './Accounts';
import { memberOnly } from './memberOnly';

/** Applications know an account by a number. */
const numberOf = ({ id }: Account) => createHash('sha256').update(id).digest().readUInt32BE() >>> 1;

/** What the drive says of whoever asks. Nobody here belongs to an organisation. */
export function userRoutes(accounts: Accounts): Hono<Member> {
  return new Hono<Member>()
    .get('/user/get', (c) => {
      const { account } = c.var;
      const { id, lastProfileId: last_profile_id = null, mail, name } = account;
      const known = { id, account_id: numberOf(account), name, email: mail, last_profile_id };
      return c.json({ result: { ...known, avatar_path: null, organization: null }, message: '' });
    })
    .post('/user/profile', async (c) => {
      accounts.change(c.var.account, { lastProfileId: String((await c.req.parseBody()).id ?? '').slice(0, 100) });
      return c.json({ message: '' });
    });
}

/** The account server: the same accounts as those of the drive. */
export function accountServer({ dataDir }: ServiceOptions): Hono {
  const accounts = new Accounts(open({ path: join(dataDir, 'drive') }));
  const consentOf = ({ marketing = false }: Account) => ({ marketing });
  const routes = new Hono<Member>()
    .use(memberOnly(accounts))
    .post('/info', (c) => c.json({ email: c.var.account.mail, organization: null }))
    .get('/get-user-marketing-rodo', (c) => c.json(consentOf(c.var.account)))
    .post('/set-user-marketing-available', (c) => {
      accounts.change(c.var.account, { marketing: true });
      return c.json({ marketing: true });
    });
  return new Hono().route('/', routes);
}
