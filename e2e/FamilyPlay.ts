import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { dice } from '../services/drive/dice';
import type { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { listOf, rename } from './driveList';

/** Longer where somebody plays for longer. */
const MOVES = process.env.PLAYS ? 16 : 8;
const PATIENCE = 6000;

/**
 * A family at one computer, each with an account and a return of his own. They log in and out in any window, on lines that are
 * slow or broken: whatever one of them has saved is on his drive in the end, and nothing of it on another one's.
 */
export class FamilyPlay {
  readonly moves: string[] = [];
  /** The title that each one's return has got last, and those that it may have got while nobody could see it. */
  private readonly titles: Map<string, string[]>;
  private readonly roll: (limit: number) => number;
  private last = 1000;
  /** Windows in which somebody is about to log in. */
  private readonly waiting = new Map<Page, DriveAccount>();

  constructor(
    private readonly application: Application,
    private readonly accounts: readonly DriveAccount[],
    private readonly windows: Page[],
    seed: number,
  ) {
    this.roll = dice(seed);
    this.titles = new Map(accounts.map((account) => [account.mail, [FamilyPlay.titleOf(account)]]));
  }

  /** How the return of an account is called in the beginning. */
  static titleOf({ mail }: DriveAccount): string {
    return `PIT-37 ${nameOf(mail)}`;
  }

  async run(): Promise<void> {
    // What does not come is not there for him who is logged in.
    for (const page of this.windows) page.setDefaultTimeout(PATIENCE);
    for (let move = 0; move < MOVES; move++) await this.move();
    await this.application.fail();
    const [page] = this.windows;
    for (const account of this.accounts) {
      while (!(await this.logIn(page, account))) await this.logOut(page);
      await expect.poll(() => this.findFault(account), { timeout: 30_000 }).toBe('');
    }
    // Whoever came last may have had something of the others.
    for (const account of this.accounts) expect(await this.findFault(account)).toBe('');
  }

  /** Somebody sits down at a window, and does what it lets him do. */
  private async move(): Promise<void> {
    const { accounts, roll, windows } = this;
    const page = this.one(windows);
    this.moves.push(`\n${windows.indexOf(page)}:`);
    if (!roll(3)) await this.changeLine();
    const waiting = this.waiting.get(page);
    this.waiting.delete(page);
    if (waiting) {
      await this.submit(page, waiting);
      return;
    }
    await this.goTo(page, 'archiwum');
    const [logIn, logOut] = ['Zaloguj się', 'Wyloguj'].map((name) => page.getByRole('button', { name }));
    await succeeds(logIn.or(logOut).first().waitFor());
    if (await logIn.isVisible()) await this.fillIn(page, this.one(accounts), roll(2) === 1);
    else if (roll(4)) await this.rename(page);
    else await this.logOut(page);
  }

  private async changeLine(): Promise<void> {
    const path = 'drive/api';
    const line = this.one([{}, { path, delay: 1500 }, { path: 'syncFiles', delay: 4000 }, { path: 'uploadMany', status: 503 }]);
    this.moves.push(JSON.stringify(line));
    await this.application.fail(...('path' in line ? [line as { path: string }] : []));
  }

  /** Tells whether he is in by then. */
  private async logIn(page: Page, account: DriveAccount): Promise<boolean> {
    await this.goTo(page, 'archiwum');
    return this.fillIn(page, account, false);
  }

  /** Fills in the form to log in, and perhaps leaves it for a while. */
  private async fillIn(page: Page, account: DriveAccount, isLeft: boolean): Promise<boolean> {
    this.moves.push(nameOf(account.mail));
    const isFilled = await succeeds(
      (async () => {
        await page.getByRole('button', { name: 'Zaloguj się' }).click();
        await page.getByLabel('E-mail').fill(account.mail);
        await page.getByLabel('Hasło', { exact: true }).fill(DriveAccount.PASSWORD);
      })(),
    );
    if (isFilled && isLeft) this.waiting.set(page, account);
    return isFilled && !isLeft && this.submit(page, account);
  }

  private async submit(page: Page, { mail }: DriveAccount): Promise<boolean> {
    this.moves.push('logs in', nameOf(mail));
    const isIn = await succeeds(
      (async () => {
        await page.getByRole('button', { name: 'Zaloguj', exact: true }).click();
        await page
          .getByText(new RegExp(`${mail} zalogowany|Zakończono pracę`))
          .first()
          .waitFor({ timeout: 10_000 });
      })(),
    );
    this.moves.push(isIn ? 'is in' : 'is not in');
    return isIn;
  }

  private async logOut(page: Page): Promise<void> {
    await this.goTo(page, 'archiwum');
    if (!(await succeeds(page.getByRole('button', { name: 'Wyloguj' }).click()))) return;
    await succeeds(page.getByRole('button', { name: 'Ryzykuję' }).click({ timeout: 1000 }));
    const isOut = await succeeds(page.getByRole('button', { name: 'Zaloguj się' }).waitFor({ timeout: 10_000 }));
    this.moves.push(isOut ? 'is out' : 'is not out');
  }

  /** Only its owner may see a return. */
  private async rename(page: Page): Promise<void> {
    await this.goTo(page, 'deklaracje');
    const row = listOf(page).getByText(/^PIT/).first();
    if (!(await succeeds(row.waitFor()))) return;
    const title = (await row.textContent())!;
    const [mail] = [...this.titles].find(([mail]) => title.includes(nameOf(mail))) ?? [];
    const renamed = `PIT-37 ${nameOf(mail!)} ${++this.last}`;
    const isSaved = await succeeds(rename(page, title, renamed));
    this.moves.push(title, '→', renamed, String(isSaved));
    if (isSaved) this.titles.set(mail!, []);
    this.titles.get(mail!)!.push(renamed);
  }

  private async goTo(page: Page, route: string): Promise<void> {
    await succeeds(page.goto(`${this.application.address}#/${route}`));
    // Something may be asked there, such as whether to report that a return did not get to the drive.
    for (const question of await page
      .getByRole('alertdialog')
      .getByRole('button', { name: /^(Anuluj|OK|Zamknij)$/ })
      .all()) {
      await succeeds(question.click({ timeout: 1000 }));
    }
  }

  /** What is wrong with the returns that the drive has of an account, if anything. */
  private async findFault(account: DriveAccount): Promise<string> {
    const there = (await account.readReturns()).map(({ title }) => title.replaceAll('_', ' '));
    const expected = this.titles.get(account.mail)!;
    return there.length === 1 && expected.includes(there[0]) ? '' : `${there} for ${expected}`;
  }

  private one<T>(all: readonly T[]): T {
    return all[this.roll(all.length)];
  }
}

const nameOf = (mail: string) => mail.split('@')[0];

function succeeds(step: Promise<unknown>): Promise<boolean> {
  return step.then(
    () => true,
    () => false,
  );
}
