/*
 * Walks through the application at a narrow and a wide viewport and gathers what findFaults
 * reports on the way. One Application serves all the tests, which open their own pages in it. An
 * Examiner collects the findings of a walk and nothing fails on them until finish, so a walk has
 * to end with that call. The Wizard gets look as a callback and runs it before it leaves a page;
 * other states are looked at by direct calls, mostly after a wait for something they show.
 */
import type { BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { findFaults } from './findFaults';
import { savedReturns, visitorWithReturn } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

// Holds for tests, not for hooks such as beforeAll, which go by a limit of their own.
vi.setConfig({ testTimeout: 180_000 });

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

// When the start has failed, application is still undefined; the optional call keeps that error
// from being joined by another.
afterAll(() => application?.stop());

/** High enough for most pages: only what is in sight can be held against its ground. */
const size = (width: number): BrowserContextOptions => ({ viewport: { width, height: 1200 } });

/** Looks at one page after another, and says at the end what was wrong with each. */
class Examiner {
  private readonly _faults: string[] = [];

  constructor(private readonly page: Page) {
    // The limit belongs to the page, so it also bounds the steps of a Wizard that shares it;
    // whatever runs before the Examiner is made keeps the earlier limit.
    page.setDefaultTimeout(15_000);
  }

  /**
   * An arrow function keeps its this when it is handed to the Wizard as a bare callback. Without a
   * name, the part of the address behind the last # is taken at each call: '…#/ustawienia' gives
   * '/ustawienia'.
   */
  readonly look = async (place = this.page.url().replace(/^.*#/, '')): Promise<void> => {
    this._faults.push(...(await findFaults(this.page, place)));
  };

  /** Goes to a page and looks at it when the text is there. */
  async visit(route: string, text: string | RegExp): Promise<void> {
    await this.page.goto(`${application.address}#/${route}`);
    await this.page.getByRole('main').getByText(text).first().waitFor();
    await this.look();
  }

  finish(): void {
    // Equal findings from repeated looks count once, and comparing with an empty list puts the
    // remaining ones into the failure message.
    expect([...new Set(this._faults)]).toEqual([]);
  }
}

test.each([375, 1280])('%i pixels: the pages of the wizard can be used by everybody', async (width) => {
  const page = await application.open('', size(width));
  const examiner = new Examiner(page);
  const wizard = new Wizard(page, examiner.look);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  // The wizard looks at a page only when leaving it, so the summary, where the loop stops, needs a
  // look of its own.
  while (wizard.step !== 'podsumowanie') await wizard.next();
  await examiner.look();
  await wizard.press('Wyślij e-Deklarację');
  await page.getByLabel(/^Przychód za rok/).waitFor();
  await examiner.look();
  examiner.finish();
});

test.each([375, 1280])('%i pixels: the lists, the editor and their dialogs can be used by everybody', async (width) => {
  const { origin } = new URL(application.address);
  const page = await application.open('', { ...size(width), ...visitorWithReturn(origin) });
  const examiner = new Examiner(page);
  await examiner.look('question');
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).waitFor();
  // The summary keeps the return.
  await page.waitForFunction(() => Object.keys(localStorage).some((name) => name.startsWith('table.forms.')));
  await page.reload();
  // With little room the list is the start page.
  await examiner.visit('home', /MOJE DEKLARACJE za|Jan Łoś/);
  await examiner.visit('ustawienia', 'Drukowanie');
  await examiner.visit('deklaracje', 'Jan Łoś');
  await page.getByRole('row', { name: /Jan Łoś/ }).press('Enter');
  await page.getByRole('button', { name: 'Zmień nazwę' }).first().waitFor();
  await examiner.look('panel');
  await page.getByRole('button', { name: 'Zmień nazwę' }).first().click();
  await page.getByRole('dialog', { name: 'Zmień nazwę' }).waitFor();
  await examiner.look('rename');
  await page.getByRole('button', { name: 'Anuluj' }).click();

  await examiner.visit('baza-formularzy', 'PIT-37');
  await page.getByPlaceholder('Znajdź formularz').fill('PCC-3 (6)');
  await page
    .getByRole('button', { name: /^(Wypełnij )?PCC-3 / })
    .first()
    .click();
  await page.getByLabel(/^Data dokonania/).waitFor();
  await examiner.look('editor');
  await page
    .getByRole('button', { name: /e-Deklaracj/ })
    .first()
    .click();
  await page.getByRole('alertdialog', { name: 'Znaleziono błędy' }).waitFor();
  await examiner.look('errors of a form');
  await page.getByRole('button', { name: 'Rozumiem' }).click();
  await examiner.look('editor with errors');
  examiner.finish();
});

test.each([375, 1280])('%i pixels: the drive and its forms can be used by everybody', async (width) => {
  const visitor = await application.open('archiwum', size(width));
  const before = new Examiner(visitor);
  for (const name of ['Zarejestruj się', 'Zaloguj się']) {
    await visitor.getByRole('button', { name, exact: true }).click();
    await visitor.getByRole('dialog').getByLabel('Hasło', { exact: true }).waitFor();
    await before.look(name);
    await visitor.getByRole('dialog').getByRole('button', { name: 'Cofnij' }).first().click();
  }
  await before.look();
  before.finish();

  // Both widths run against the same application: the width in the name keeps the second run from
  // registering the first one's account again.
  const account = await DriveAccount.register(application, `jan${width}@example.pl`);
  const page = await account.openDevice(savedReturns(['PIT-37']), 'archiwum');
  await page.setViewportSize(size(width).viewport!);
  await page.getByText('Zalogowany do Dysku').waitFor();
  // The notice of the first synchronisation would go while it is looked at.
  const notice = page.getByText('Zakończono synchronizację');
  await notice.waitFor();
  await notice.waitFor({ state: 'detached' });
  const examiner = new Examiner(page);
  await examiner.look();
  await page.getByRole('button', { name: 'Zmień hasło' }).click();
  await page.getByLabel('Nowe hasło', { exact: true }).waitFor();
  await examiner.look('new password');
  examiner.finish();
});
