import { createHash, randomBytes, randomUUID, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { HTTPException } from 'hono/http-exception';
import type { Database, RootDatabase } from 'lmdb';

export interface Account {
  id: string;
  mail: string;
  name: string;
  /** Salt and digest. */
  password: string;
  /** The moment from which the address counts as confirmed. */
  confirmed: number;
  loggedIn: boolean;
  /** Wants to hear of offers. */
  marketing?: boolean;
  /** The shared profile in which he worked last. */
  lastProfileId?: string;
  /** Of an encrypted account: what its devices have enciphered for others to try a password on. The drive cannot read it. */
  passwordSample?: string;
  /** Only who has the token gets in until then. */
  lock?: { token: string; until: number };
}

/** What is known of a request once its sender is let in. */
export interface Member {
  Variables: { account: Account; login: string };
}

type Purpose = 'access' | 'refresh' | 'confirm' | 'reset';

interface Token {
  purpose: Purpose;
  mail: string;
  /** The device's login that it belongs to. */
  login: string;
  until: number;
}

/** No longer address receives a mail. */
const MAX_ADDRESS = 254;
const MINUTE = 60_000;
const LIFETIMES: Record<Purpose, number> = {
  access: 60 * MINUTE,
  refresh: 90 * 24 * 60 * MINUTE,
  confirm: 7 * 24 * 60 * MINUTE,
  reset: 60 * MINUTE,
};
/** A device that is lost in the middle of its work must not shut out all others for ever. */
const LOCK_LIFETIME = 60 * MINUTE;
/** Mails do not leave this machine: an address is taken for confirmed soon after. */
const CONFIRMED_AFTER = 5000;
/** So many wrong passwords in a row, and the account rests for a while. */
const TRIES = 10;
const REST = 15 * MINUTE;
/** Costs whoever asks for an unknown address as long as a known one. */
const NOBODY = `${'0'.repeat(32)}:${'0'.repeat(64)}`;

/** Who may use the drive. Neither a password nor a token can be read out of the store. */
export class Accounts {
  private readonly accounts: Database<Account, string>;
  private readonly tokens: Database<Token, string>;
  private readonly failures = new Map<string, { count: number; last: number }>();

  constructor(private readonly store: RootDatabase) {
    this.accounts = store.openDB({ name: 'accounts' });
    this.tokens = store.openDB({ name: 'tokens' });
  }

  find(mail: string): Account | undefined {
    return mail.length > MAX_ADDRESS ? undefined : this.accounts.get(mail.toLowerCase());
  }

  /** Changes what the store holds by now: another request may have changed the account, or removed it, since it was read. */
  change({ id, mail }: Account, changes: Partial<Account>): void {
    const current = this.find(mail);
    if (current?.id === id) this.accounts.putSync(mail, { ...current, ...changes });
  }

  /** A new account, or none when the address has one. */
  async register(mail: string, name: string, password: string, marketing = false): Promise<Account | undefined> {
    const account: Account = {
      id: randomUUID(),
      mail: mail.toLowerCase(),
      name,
      password: await digestOf(password),
      confirmed: Date.now() + CONFIRMED_AFTER,
      loggedIn: false,
      marketing,
    };
    if (this.find(mail)) return;
    this.accounts.putSync(account.mail, account);
    return account;
  }

  /** The account of an address and its password. */
  async check(mail: string, password: string): Promise<Account | undefined> {
    const key = mail.toLowerCase();
    const { count, last } = this.failures.get(key) ?? { count: 0, last: 0 };
    const isRecent = Date.now() - last < REST;
    if (isRecent && count >= TRIES) throw refusal(429, 'Zbyt wiele błędnych prób. Spróbuj ponownie za kwadrans.');
    // Counted before it is known: who tries many at once has no more of them.
    this.failures.set(key, { count: isRecent ? count + 1 : 1, last: Date.now() });
    const stored = this.find(key)?.password ?? NOBODY;
    const [salt] = stored.split(':');
    const isRight = timingSafeEqual(Buffer.from(await digestOf(password, salt)), Buffer.from(stored));
    const account = this.find(key);
    // Meanwhile it may have been changed.
    if (!isRight || account?.password !== stored) return;
    this.failures.delete(key);
    return account;
  }

  /** Whoever is logged in under the old password is so no more. Tells whether it was still the one of the account as it was read. */
  async changePassword(account: Account, password: string): Promise<boolean> {
    const digest = await digestOf(password);
    return this.store.transactionSync(() => {
      if (this.find(account.mail)?.password !== account.password) return false;
      this.change(account, { password: digest });
      this.forget(({ mail }) => mail === account.mail);
      this.failures.delete(account.mail);
      return true;
    });
  }

  remove({ mail }: Account): void {
    this.accounts.removeSync(mail);
    this.forget((token) => token.mail === mail);
  }

  /** A secret for whoever holds the account; the store keeps its digest alone. */
  give(purpose: Purpose, { mail }: Account, login: string = randomUUID()): string {
    const token = randomBytes(32).toString('base64url');
    this.tokens.putSync(keyOf(token), { purpose, mail, login, until: Date.now() + LIFETIMES[purpose] });
    return token;
  }

  /** The account that a token opens for that purpose, and the login that it belongs to. */
  open(purpose: Purpose, token: string | undefined): { account: Account; login: string } | undefined {
    const held = token && this.tokens.get(keyOf(token));
    if (!held || held.purpose !== purpose || held.until < Date.now()) return;
    // A device that is in use stays logged in.
    if (purpose === 'refresh') this.tokens.putSync(keyOf(token), { ...held, until: Date.now() + LIFETIMES.refresh });
    const account = this.find(held.mail);
    return account && { account, login: held.login };
  }

  logOut(login: string): void {
    this.forget((token) => token.login === login);
  }

  /** Lets in only who has the token of the lock, which lasts while it is in use. */
  passLock(account: Account, token: string | undefined): void {
    const { lock } = account;
    if (!lock || lock.until < Date.now()) return;
    if (lock.token !== token) throw refusal(423, 'Konto jest zablokowane');
    this.lock(account, token);
  }

  lock(account: Account, token: string): void {
    this.change(account, { lock: { token, until: Date.now() + LOCK_LIFETIME } });
  }

  static secondsOf(purpose: Purpose): number {
    return LIFETIMES[purpose] / 1000;
  }

  private forget(isOver: (token: Token) => boolean): void {
    for (const { key, value } of [...this.tokens.getRange()]) {
      if (value.until < Date.now() || isOver(value)) this.tokens.removeSync(key);
    }
  }
}

export function refusal(status: 400 | 401 | 413 | 423 | 429 | 500 | 503, message: string): HTTPException {
  return new HTTPException(status, { message });
}

const derive = promisify<string, string, number, Buffer>(scrypt);

async function digestOf(password: string, salt = randomBytes(16).toString('hex')): Promise<string> {
  return `${salt}:${(await derive(password, salt, 32)).toString('hex')}`;
}

function keyOf(token: string): string {
  return createHash('sha256').update(token).digest('hex');
}
