import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { StoredValue } from '#data/StoredValue';
import { Application } from './application';
import { MortalBrowser } from './MortalBrowser';
import { readDisk, returnAt, savedReturns } from './storedReturn';

/** `PLAYS=100 SEED=7` plays longer, and other plays. */
const PLAYS = Number(process.env.PLAYS) || 2;
const SEED = Number(process.env.SEED) || 1;
const MOVES = 12;
const WINDOWS = 3;

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** People who have a return open in several windows, and begin others. Whatever they type is a mark that nobody else has. */
class Play {
  /** What was typed and is still wanted. */
  private readonly marks = new Set<number>();
  readonly moves: string[] = [];
  private last = 1000;
  /** What may have no copy on the disk yet. */
  private readonly fresh = new Set<number>();
  private pages: Page[] = [];
  private readonly browser = new MortalBrowser();

  constructor(private seed: number) {}

  async run(): Promise<void> {
    onTestFinished(async () => {
      await this.browser.kill().catch(() => {});
      this.browser.remove();
    });
    await this.browser.prepare(application.address, savedReturns(['PIT-37 Jan Łoś'], returnAt('dane/podatnik')));
    await this.start('#/deklaracje');
    for (let move = 0; move < MOVES; move++) await this.move();
    await this.end();
  }

  private async move(): Promise<void> {
    if (this.pages.length < WINDOWS && this.random() < 0.4) {
      this.note('opens', this.pages.length);
      const page = await this.pages[0].context().newPage();
      if (this.random() < 0.3) await this.duplicate(this.pages[0], page);
      this.pages.push(page);
      await page.goto(`${application.address}#/deklaracje`);
    }
    const page = this.pages[Math.floor(this.random() * this.pages.length)];
    const at = this.pages.indexOf(page);
    const moves: [number, string, () => Promise<unknown>][] = [
      [0.45, 'types', () => this.type(page)],
      [0.15, 'reloads', () => page.reload()],
      [0.1, 'closes', () => this.close(page)],
      [0.1, 'crashes', () => this.crash(page)],
      [0.08, 'saves', () => this.save(page)],
      [0.05, 'discards', () => this.discard(page)],
      [0.07, 'is killed with all', () => this.kill()],
    ];
    let rest = this.random();
    const [, name, step] = moves.find(([share]) => (rest -= share) < 0) ?? moves[0];
    this.note(name, at);
    await step();
  }

  /** A duplicated tab begins with the session of the other one. */
  private async duplicate(from: Page, page: Page): Promise<void> {
    this.moves.push('a duplicate');
    const session = await from.evaluate(() => Object.entries(sessionStorage));
    await page.addInitScript((entries) => {
      for (const [name, value] of entries) sessionStorage.setItem(name, value);
    }, session);
  }

  private async type(page: Page): Promise<void> {
    await this.enter(page);
    const street = page.getByLabel('Ulica');
    const mark = ++this.last;
    await street.fill(`${await street.inputValue()} ${mark}`);
    await page.keyboard.press('Tab');
    this.marks.add(mark);
    this.fresh.add(mark);
    this.moves.push(String(mark));
  }

  /** Brings a window to a return: the one that it offers, or one of the list. */
  private async enter(page: Page): Promise<void> {
    const street = page.getByLabel('Ulica');
    const question = page.getByRole('button', { name: 'Nie teraz' });
    const rows = page.getByRole('grid').getByText('PIT-37');
    // The first page of a new return comes before that of the taxpayer.
    const next = page.getByRole('button', { name: 'Dalej', exact: true });
    // Who presses once more while the wizard is on its way is asked whether to close it.
    const stay = page.getByRole('button', { name: 'Nie', exact: true });
    while (!(await street.isVisible()) || (await stay.isVisible())) {
      const isThere = street.or(question).or(rows).or(next).first().waitFor({ timeout: 2000 });
      // After a reload he is at the start.
      await isThere.catch(() => page.evaluate(() => void (location.hash = '#/deklaracje')));
      await page.waitForTimeout(300);
      if (await stay.isVisible()) {
        await stay.click();
        continue;
      }
      if (await street.isVisible()) break;
      if (await question.isVisible()) {
        const answer = this.random() < 0.8 ? 'Tak' : 'Nie teraz';
        await page.getByRole('button', { name: answer, exact: true }).click();
        this.moves.push(answer);
        await page.waitForTimeout(500);
        continue;
      }
      if (await next.isVisible()) {
        await next.click();
        continue;
      }
      // A question may come over the list.
      if (this.random() < 0.15) {
        this.moves.push('begins another');
        const isBegun = page.getByText('Kreator PIT', { exact: true }).first().click({ timeout: 1000 });
        await isBegun.then(() => next.waitFor({ timeout: 3000 })).catch(() => {});
        continue;
      }
      const row = rows.nth(Math.floor(this.random() * (await rows.count())));
      const opened = row
        .click({ timeout: 1000 })
        .then(() => page.getByText(/^(Kontynuuj tworzenie|Modyfikuj)$/).click({ timeout: 1000 }));
      await opened.then(() => street.waitFor({ timeout: 3000 })).catch(() => {});
    }
  }

  private async save(page: Page): Promise<void> {
    await this.enter(page);
    await press(page, 'Zamknij');
    // He is asked, unless there is nothing to save.
    const save = page.getByRole('button', { name: 'Zapisz i zamknij' });
    const row = page.getByRole('grid').getByText('PIT-37').first();
    await save.or(row).first().waitFor();
    if (await save.isVisible()) await save.click();
    await row.waitFor();
  }

  /** What is not wanted any more need not be there, unless it was saved. */
  private async discard(page: Page): Promise<void> {
    await this.enter(page);
    const typed = marksOf(await page.getByLabel('Ulica').inputValue());
    const saved = marksOf(await readReturns(page));
    await press(page, 'Zamknij');
    const discard = page.getByRole('button', { name: 'Zamknij bez zapisu' });
    const row = page.getByRole('grid').getByText('PIT-37').first();
    await discard.or(row).first().waitFor();
    if (!(await discard.isVisible())) return;
    await discard.click();
    for (const mark of typed) {
      if (saved.includes(mark)) continue;
      this.marks.delete(mark);
      this.fresh.delete(mark);
    }
    await row.waitFor();
  }

  private async untilCopied(): Promise<void> {
    while (this.fresh.size) {
      const { copies, returns } = await readDisk(this.pages[0]);
      for (const mark of marksOf([...copies, ...returns].join())) this.fresh.delete(mark);
      if (this.fresh.size) await this.pages[0].waitForTimeout(100);
    }
  }

  private async close(page: Page): Promise<void> {
    if (this.pages.length === 1) return;
    // A page that is closed has half a second to end: too little on a busy machine.
    await this.untilCopied();
    this.pages = this.pages.filter((other) => other !== page);
    await page.close();
  }

  private async crash(page: Page): Promise<void> {
    if (this.pages.length === 1) return;
    await this.untilCopied();
    this.pages = this.pages.filter((other) => other !== page);
    const session = await page.context().newCDPSession(page);
    session.send('Page.crash').catch(() => {});
    await page.waitForEvent('crash');
    await page.close();
  }

  private async kill(): Promise<void> {
    await this.untilCopied();
    await this.browser.kill();
    await this.start('#/deklaracje');
  }

  private async start(route: string): Promise<void> {
    this.pages = [await this.browser.open(`${application.address}${route}`)];
  }

  /** All windows end, and one that is opened then is asked until it has nothing more to offer. */
  private async end(): Promise<void> {
    this.note('end', 0);
    const [page] = this.pages;
    for (const other of this.pages.slice(1)) await this.close(other);
    const countCopies = () =>
      page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('temp.formXML')).length);
    for (let round = 0; round === 0 || (await countCopies()); round++) {
      expect(round).toBeLessThan(20);
      // An application that is starting may yet lead to another page.
      await page.goto(`${application.address}nic`);
      await page.goto(`${application.address}#/deklaracje`);
      // What the browser has missed is there as well.
      await page.getByRole('grid').getByText('PIT-37').first().waitFor();
      const question = page.getByRole('button', { name: 'Nie teraz' });
      while ((await countCopies()) && !(await question.isVisible())) await page.waitForTimeout(100);
      if (!(await question.isVisible())) continue;
      await page.getByRole('button', { name: 'Tak', exact: true }).click();
      await page.getByLabel('Ulica').waitFor();
      await this.save(page);
    }
    const found = marksOf(await readReturns(page));
    expect(
      [...this.marks].filter((mark) => !found.includes(mark)),
      this.moves.join(' '),
    ).toEqual([]);
    const titles = (await page.getByRole('grid').getByText('PIT-37').allTextContents()).length;
    this.moves.push(`${this.marks.size} marks in ${titles} returns`);
  }

  private note(move: string, window: number): void {
    this.moves.push(`\n${window}: ${move}`);
  }

  /** From 0 to 1, the same ones for the same seed. */
  private random(): number {
    this.seed = (this.seed * 48_271) % 2_147_483_647;
    return this.seed / 2_147_483_647;
  }
}

/** Notices may lie over the toolbar. */
function press(page: Page, name: string): Promise<void> {
  return page.getByRole('button', { name, exact: true }).first().dispatchEvent('click');
}

async function readReturns(page: Page): Promise<string> {
  const values = await page.evaluate(() =>
    Object.entries(localStorage).flatMap(([key, value]) => (key.startsWith('table.forms.') ? [value] : [])),
  );
  return values.map((value) => StoredValue.readContent(value)).join();
}

function marksOf(text: string): number[] {
  return (text.match(/\b1\d{3}\b/g) ?? []).map(Number);
}

test.each(Array.from({ length: PLAYS }, (_, at) => SEED + at))(
  'whatever becomes of any window, what was typed there is kept (%i)',
  async (seed) => {
    const play = new Play(seed * 7919);
    onTestFinished(() => console.log(play.moves.join(' ')));
    await play.run();
  },
);
