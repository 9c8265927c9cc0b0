import type { Locator, Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { StoredValue } from '#data/StoredValue';
import { CURRENT_YEAR } from '#settings/taxYears';
import { MortalBrowser } from './MortalBrowser';
import { readDisk } from './storedReturn';

/** Longer where somebody plays for longer. */
const MOVES = process.env.PLAYS ? 12 : 6;
const MAX_WINDOWS = 3;
const TAXPAYER = `#/kreator-${CURRENT_YEAR}/dane/podatnik`;
const SUMMARY = `#/kreator-${CURRENT_YEAR}/podsumowanie`;

/** A stored return: what it says, and by what lists show and sort it. */
export interface StoredReturn {
  id: string;
  title: string;
  date: string;
  content: string;
}

/** Where returns are kept, and by whom: in a browser, on the devices of an account, in a profile that several people share. */
export interface Place {
  address: string;
  /** The list of returns in the application. */
  list: string;
  /** What each device has kept before the play. */
  devices: Record<string, string>[];
  rows(page: Page): Locator;
  /** Opens a return of the list, with so many milliseconds for each press: a question may lie over it. */
  enter(page: Page, row: Locator, timeout: number): Promise<void>;
  /** All that is stored by now, as that device has it. */
  readReturns(page: Page): Promise<StoredReturn[]>;
  /** Brings a device into step with the others. */
  synchronise(page: Page): Promise<void>;
}

/**
 * People who have returns open in several windows and on several devices, and begin others. Whatever they type is a mark that
 * nobody else has: each is found again, and a mere look changes nothing.
 */
export class ReturnPlay {
  readonly moves: string[] = [];
  /** What was typed and is still wanted. */
  private readonly marks = new Set<number>();
  private last = 1000;
  /** What may have no copy on the disk yet. */
  private readonly fresh = new Set<number>();
  /** Milliseconds for a press: on a slow machine none is done in a second. */
  private patience = 1000;
  private readonly devices: Device[];

  constructor(
    private readonly place: Place,
    private seed: number,
  ) {
    this.devices = place.devices.map(() => ({ browser: new MortalBrowser(), pages: [] }));
  }

  async run(): Promise<void> {
    onTestFinished(async () => {
      for (const { browser } of this.devices) {
        await browser.kill().catch(() => {});
        browser.remove();
      }
    });
    const { address, devices } = this.place;
    for (const [at, device] of this.devices.entries()) {
      await device.browser.prepare(address, devices[at]);
      await this.start(device);
      await this.place.synchronise(device.pages[0]);
    }
    try {
      for (let move = 0; move < MOVES; move++) await this.move();
      await this.end();
      await this.lookRound();
    } catch (error) {
      const pages = this.devices.flatMap((device) => device.pages);
      const asked = await Promise.all(pages.map((page) => page.getByRole('alertdialog').allInnerTexts()));
      this.moves.push('on the screens:', JSON.stringify(asked));
      throw error;
    }
  }

  private async move(): Promise<void> {
    const device = this.one(this.devices);
    const { pages } = device;
    if (pages.length < MAX_WINDOWS && this.random() < 0.3) {
      this.note('opens', device);
      const page = await pages[0].context().newPage();
      if (this.random() < 0.3) await this.duplicate(pages[0], page);
      pages.push(page);
      await this.goToList(page);
    }
    const page = this.one(pages);
    const moves: [number, string, () => Promise<unknown>][] = [
      [0.4, 'types', () => this.type(page)],
      [0.15, 'looks', () => this.look(page)],
      [0.12, 'reloads', () => page.reload()],
      [0.08, 'closes', () => this.close(device, page)],
      [0.08, 'crashes', () => this.crash(device, page)],
      [0.08, 'saves', () => this.save(page)],
      [0.04, 'discards', () => this.discard(page)],
      [0.05, 'is killed with all', () => this.kill(device)],
    ];
    let rest = this.random();
    const [, name, step] = moves.find(([share]) => (rest -= share) < 0) ?? moves[0];
    this.note(name, device, page);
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

  /** Opens a return, clicks about in it, and leaves it open or closes it. */
  private async look(page: Page): Promise<void> {
    await this.enter(page);
    await page.getByLabel('Nr domu').click();
    await page.keyboard.press('Tab');
    if (this.random() < 0.5) {
      this.moves.push('at the summary');
      await this.goToSummary(page);
    }
    if (this.random() < 0.5) await this.leave(page, 'Zapisz i zamknij');
  }

  /** Brings a window to a return: the one that it offers, or one of the list. */
  private async enter(page: Page): Promise<void> {
    const street = page.getByLabel('Ulica');
    const question = page.getByRole('button', { name: 'Nie teraz' });
    const rows = this.place.rows(page);
    // The first page of a new return comes before that of the taxpayer.
    const next = page.getByRole('button', { name: 'Dalej', exact: true });
    // Who presses once more while the wizard is on its way is asked whether to close it.
    const stay = page.getByRole('button', { name: 'Nie', exact: true });
    const understood = page.getByRole('button', { name: /^(OK|Rozumiem)$/ });
    while (!(await street.isVisible()) || (await stay.or(understood).first().isVisible())) {
      const isThere = street.or(question).or(rows).or(next).first().waitFor({ timeout: 2000 });
      // After a reload he is at the start.
      await isThere.catch(() => page.evaluate((list) => void (location.hash = list), this.place.list));
      await page.waitForTimeout(300);
      const told = stay.or(understood).first();
      if (await told.isVisible()) {
        await told.click({ timeout: 1000 }).catch(() => {});
        continue;
      }
      if (await street.isVisible()) break;
      if (await question.isVisible()) {
        await this.answer(page, this.random() < 0.8 ? 'Tak' : 'Nie teraz');
        continue;
      }
      if (page.url().includes('kreator')) {
        await page.evaluate((route) => void (location.hash = route), TAXPAYER);
        continue;
      }
      // A question may come over the list.
      if (this.random() < 0.15) {
        this.moves.push('begins another');
        const isBegun = page
          .getByText(/^(Kreator PIT|zelvo)$/)
          .first()
          .click({ timeout: 1000 });
        await isBegun.then(() => next.waitFor({ timeout: 3000 })).catch(() => {});
        continue;
      }
      const row = rows.nth(Math.floor(this.random() * (await rows.count())));
      await this.isPressed(this.place.enter(page, row, this.patience));
      await street
        .or(next)
        .or(stay)
        .first()
        .waitFor({ timeout: 3000 })
        .catch(() => {});
    }
  }

  /** Tells whether a press got through. One that did not gives the next one longer. */
  private async isPressed(press: Promise<void>): Promise<boolean> {
    try {
      await press;
      return true;
    } catch {
      this.patience *= 1.5;
      return false;
    }
  }

  private async answer(page: Page, answer: string): Promise<void> {
    await page.getByRole('button', { name: answer, exact: true }).click();
    this.moves.push(answer);
    await page.waitForTimeout(500);
  }

  private async save(page: Page): Promise<void> {
    await this.enter(page);
    await this.leave(page, 'Zapisz i zamknij');
  }

  /** Closes a return, and answers what he is asked, if anything. Tells whether he was. */
  private async leave(page: Page, answer: string): Promise<boolean> {
    const question = page.getByRole('button', { name: answer });
    const row = this.place.rows(page).first();
    const refusal = page.getByRole('button', { name: 'OK', exact: true });
    // The first press may have closed a notice.
    for (let isHeard = false; !isHeard; ) {
      await press(page, 'Zamknij');
      const heard = question.or(row).first().waitFor({ timeout: 3000 });
      isHeard = await heard.then(
        () => true,
        () => false,
      );
    }
    const isAsked = await question.isVisible();
    if (isAsked) await question.click();
    await row.or(refusal).first().waitFor();
    if (await refusal.isVisible()) {
      // Somebody else came first: what he has typed is offered after a reload.
      this.moves.push('refused');
      await refusal.click();
      await page.reload();
    }
    return isAsked;
  }

  /** What is not wanted any more need not be there, unless it was saved. */
  private async discard(page: Page): Promise<void> {
    await this.enter(page);
    const typed = marksOf(await page.getByLabel('Ulica').inputValue());
    const saved = await this.readMarks();
    if (!(await this.leave(page, 'Zamknij bez zapisu'))) return;
    for (const mark of typed) {
      if (saved.includes(mark)) continue;
      this.marks.delete(mark);
      this.fresh.delete(mark);
    }
  }

  private async readReturns(): Promise<StoredReturn[]> {
    const returns = await this.place.readReturns(this.devices[0].pages[0]);
    return returns.sort((one, other) => (one.id < other.id ? -1 : 1));
  }

  private async readMarks(): Promise<number[]> {
    const pages = this.devices.map((device) => device.pages[0]);
    const held = await Promise.all([this.place.readReturns(pages[0]), ...pages.map(readKept)]);
    return marksOf(
      held
        .flat()
        .map((stored) => (typeof stored === 'string' ? stored : stored.content))
        .join(),
    );
  }

  private async untilCopied(): Promise<void> {
    for (;;) {
      const disks = await Promise.all(this.devices.map(({ pages }) => readDisk(pages[0])));
      const kept = marksOf(disks.flatMap(({ copies, returns }) => [...copies, ...returns]).join());
      for (const mark of [...kept, ...(await this.readMarks())]) this.fresh.delete(mark);
      if (!this.fresh.size) return;
      await this.devices[0].pages[0].waitForTimeout(100);
    }
  }

  private async close(device: Device, page: Page): Promise<void> {
    if (device.pages.length === 1) return;
    // A page that is closed has half a second to end: too little on a busy machine.
    await this.untilCopied();
    device.pages = device.pages.filter((other) => other !== page);
    await page.close();
  }

  private async crash(device: Device, page: Page): Promise<void> {
    if (device.pages.length === 1) return;
    await this.untilCopied();
    device.pages = device.pages.filter((other) => other !== page);
    const session = await page.context().newCDPSession(page);
    session.send('Page.crash').catch(() => {});
    await page.waitForEvent('crash');
    await page.close();
  }

  private async kill(device: Device): Promise<void> {
    await this.untilCopied();
    await device.browser.kill();
    await this.start(device);
  }

  private async start(device: Device): Promise<void> {
    device.pages = [await device.browser.open(this.place.address + this.place.list)];
  }

  private async goToList(page: Page): Promise<void> {
    // An application that is starting may yet lead to another page.
    await page.goto(`${this.place.address}nic`);
    await page.goto(this.place.address + this.place.list);
    // What the browser has missed is there as well.
    await this.place.rows(page).first().waitFor();
  }

  /** All windows end, and one that is opened then is asked until it has nothing more to offer. */
  private async end(): Promise<void> {
    for (const device of this.devices) {
      this.note('end', device);
      const [page] = device.pages;
      for (const other of device.pages.slice(1)) await this.close(device, other);
      const countCopies = () =>
        page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('temp.formXML')).length);
      for (let round = 0; round === 0 || (await countCopies()); round++) {
        expect(round, this.moves.join(' ')).toBeLessThan(20);
        await this.goToList(page);
        const question = page.getByRole('button', { name: 'Nie teraz' });
        while ((await countCopies()) && !(await question.isVisible())) await page.waitForTimeout(100);
        if (!(await question.isVisible())) continue;
        await this.answer(page, 'Tak');
        // Notices beside the list have such a button, too.
        await page.waitForURL(/kreator/);
        await page.getByRole('button', { name: 'Zamknij', exact: true }).first().waitFor();
        await this.leave(page, 'Zapisz i zamknij');
      }
    }
    await this.synchronise();
    const found = marksOf((await this.place.readReturns(this.devices[0].pages[0])).map(({ content }) => content).join());
    expect(
      [...this.marks].filter((mark) => !found.includes(mark)),
      this.moves.join(' '),
    ).toEqual([]);
  }

  private async synchronise(): Promise<void> {
    for (const { pages } of [...this.devices, ...this.devices.slice(0, -1)]) await this.place.synchronise(pages[0]);
  }

  /** Everybody looks at all returns, and nobody finds anything else than before. */
  private async lookRound(): Promise<void> {
    // The first summary of a return is news: it has its official form from then on.
    let wasAsked = false;
    for (const isKnown of [false, true]) {
      const before = await this.readReturns();
      for (const device of this.devices) {
        const [page] = device.pages;
        for (let at = 0; at < before.length; at++) {
          this.note(`looks at ${at}`, device);
          for (let isOpen = false; !isOpen; ) {
            await this.goToList(page);
            isOpen = await this.isPressed(this.place.enter(page, this.place.rows(page).nth(at), this.patience));
          }
          await page.waitForURL(/kreator/);
          await page
            .getByRole('button', { name: /^Cofnij/ })
            .or(page.getByLabel('Nr domu'))
            .first()
            .waitFor();
          await page.evaluate((route) => void (location.hash = route), TAXPAYER);
          await page.getByLabel('Nr domu').click();
          await page.keyboard.press('Tab');
          await this.goToSummary(page);
          const isAsked = await this.leave(page, 'Zapisz i zamknij');
          if (isAsked) this.moves.push('asked');
          wasAsked ||= isKnown && isAsked;
        }
      }
      await this.synchronise();
      const after = await this.readReturns();
      if (isKnown) expect([wasAsked, after.map(inLines)], this.moves.join(' ')).toEqual([false, before.map(inLines)]);
      this.moves.push(`${this.marks.size} marks in ${after.length} returns`);
    }
  }

  /** Goes on to the summary, however long that takes. A return that lacks something does not get there: its page tells what. */
  private async goToSummary(page: Page): Promise<void> {
    await page.evaluate((route) => void (location.hash = route), SUMMARY);
    const outcome = page.locator('.ReturnOutcome');
    const refusal = page.locator('.page-errors, [aria-invalid=true]').first();
    // Whether a return without any income is meant like that.
    const doubt = page.getByRole('alertdialog').getByRole('button', { name: 'Nie', exact: true });
    // What he has not seen yet comes before it; from the summary itself Next leads to the sending.
    // Who goes on while an organisation is being drawn has none yet: the next look would bring one.
    const before = page.locator('.BaseKreatorPage').filter({ hasNot: page.locator('.awaited').or(outcome) });
    const next = before.getByRole('button', { name: 'Dalej', exact: true, disabled: false });
    // The page that he leaves may still show what it lacks.
    const isRefused = async () => (await refusal.isVisible()) && !page.url().endsWith(SUMMARY);
    while (!(await outcome.isVisible()) && !(await isRefused())) {
      if (await doubt.isVisible()) {
        await doubt.click();
        return;
      }
      if (await next.isVisible()) await this.isPressed(next.click({ timeout: this.patience }));
      await page.waitForTimeout(100);
    }
  }

  private note(move: string, device: Device, page = device.pages.at(-1)!): void {
    const name = 'ABC'[this.devices.indexOf(device)] + device.pages.indexOf(page);
    this.moves.push(`\n${name}: ${move}`);
  }

  private one<T>(all: readonly T[]): T {
    return all[Math.floor(this.random() * all.length)];
  }

  /** From 0 to 1, the same ones for the same seed. */
  private random(): number {
    this.seed = (this.seed * 48_271) % 2_147_483_647;
    return this.seed / 2_147_483_647;
  }
}

interface Device {
  browser: MortalBrowser;
  pages: Page[];
}

/** Notices may lie over the toolbar. */
function press(page: Page, name: string): Promise<void> {
  return page.getByRole('button', { name, exact: true }).first().dispatchEvent('click');
}

/** The returns that a browser keeps, also those that only the drive is to have. */
async function readKept(page: Page): Promise<string[]> {
  const values = await page.evaluate(() =>
    Object.entries(localStorage).flatMap(([key, value]) => (/\btable\.forms\./.test(key) ? [value] : [])),
  );
  return values.map((value) => StoredValue.readContent(value));
}

/** So that a failure names the part that has changed. */
function inLines({ content, ...others }: StoredReturn): object {
  return { ...others, content: content.split(/(?=[<{])/) };
}

function marksOf(text: string): number[] {
  return (text.match(/\b1\d{3}\b/g) ?? []).map(Number);
}
