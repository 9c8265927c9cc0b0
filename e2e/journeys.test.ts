import { readFile } from 'node:fs/promises';
import { type BrowserContextOptions, devices, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { choose, remove } from './driveList';
import { filed, INCOME, SEND, send, waitForReceipt } from './filing';
import { visitorWithReturn } from './storedReturn';
import { ANNA, JAN, ONE_JOB, Wizard } from './Wizard';

/** The content policy would keep the examiner out. */
const PHONE: BrowserContextOptions = {
  userAgent: devices['Pixel 7'].userAgent,
  viewport: { width: 375, height: 700 },
  hasTouch: true,
  bypassCSP: true,
};

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** Finds what keeps people with a handicap from using the page. */
async function look(page: Page): Promise<void> {
  const isReady = await page.evaluate(() => 'axe' in window);
  if (!isReady) await page.addScriptTag({ path: 'node_modules/axe-core/axe.min.js' });
  const faults = await page.evaluate(async () => {
    const { violations } = await (window as any).axe.run({
      preload: false,
      resultTypes: ['violations'],
      rules: { 'target-size': { enabled: true } },
    });
    return violations
      .filter(({ impact }: any) => impact === 'serious' || impact === 'critical')
      .map(({ id, nodes }: any) => `${id}: ${nodes.map(({ html }: any) => html).join(' ')}`);
  });
  expect(faults, page.url()).toEqual([]);
}

test('on a phone: two incomes, a child and an organisation, found again after a reload', async () => {
  const page = await application.open('', PHONE);
  await look(page);
  const wizard = new Wizard(page, () => look(page));
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11({ 29: '30000', 30: '3000', 33: '100', 95: '4113', 122: '2000' });
  await wizard.addPension({ 36: '24000', 52: '2160', 57: '0' });
  await wizard.goTo('ulgi');
  await wizard.choose('Ulga z tytułu wychowania dzieci');
  await wizard.next();
  await wizard.addChildren('15210112348');
  await wizard.press('Dalej');
  // The income of the other parent counts, too, and is in no return that settles one alone.
  await wizard.next('Tak');
  await wizard.goTo('opp');
  await page.getByRole('button', { name: 'Zmień OPP' }).click();
  const organisation = page
    .getByRole('dialog', { name: 'Wybierz OPP' })
    .getByRole('button', { name: /^Przykład/ })
    .first();
  const krs = /\d{10}/.exec(await organisation.innerText())![0];
  await look(page);
  await organisation.click();
  await page.getByRole('main').getByText(krs).waitFor();
  await wizard.fill('Cel szczegółowy', 'Dla Zosi');
  await wizard.goTo('podsumowanie');
  await page.getByText('51 000,00 zł').waitFor();
  await look(page);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Pobierz PDF' }).click();
  expect(await readFile(await (await download).path(), 'latin1')).toMatch(/^%PDF-/);

  await page.reload();
  await page.goto(`${application.address}#/deklaracje`);
  await page.getByText('PIT-37 Jan Kowalski').waitFor();
  await look(page);
});

test('a filed return is corrected', async () => {
  const page = await application.open('', { ...PHONE, ...visitorWithReturn(new URL(application.address).origin) });
  await page.clock.install();
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await send(page, look);
  await waitForReceipt(page, look);

  const row = page.getByRole('row', { name: /PIT-37 Jan Łoś\s*wysłane poprawnie/ });
  await row.waitFor();
  await look(page);
  await row.click();
  await look(page);
  await page.getByRole('button', { name: 'Utwórz kopię/korektę' }).click();
  const wizard = new Wizard(page, () => look(page));
  await page.getByRole('radio', { name: 'korekta zeznania', checked: true }).waitFor();
  await wizard.goTo('przychody/podatnik/podsumowanie');
  await wizard.add('Edytuj przychód', async () => {
    await wizard.choose('1. z jednego stosunku pracy');
    await wizard.fillAmounts(ONE_JOB);
  });
  await wizard.press('Wróć do podsumowania');
  // A refund brings a page that was never shown.
  await page.waitForURL(/numer-konta$/);
  await wizard.press('Wróć do podsumowania');
  await send(page, look);
  await waitForReceipt(page, look);
  const purposes = (await filed(application)).map(({ document }) => /CelZlozenia[^>]*>(\d)/.exec(document)?.[1]);
  expect(purposes.slice(-2)).toEqual(['1', '2']);
});

test('a removed return comes back from its file', async () => {
  const page = await application.open('', { ...PHONE, ...visitorWithReturn(new URL(application.address).origin) });
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  // The summary keeps the return.
  await page.waitForFunction(() => Object.keys(localStorage).some((name) => name.startsWith('table.forms.')));
  await page.getByRole('button', { name: 'Pokaż menu' }).click();
  await page.getByText('Moje deklaracje', { exact: true }).first().click();
  const title = 'PIT-37 Jan Łoś';
  await choose(page, title, 'Pobierz');
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Pobierz plik XML' }).click();
  const file = await (await download).path();
  // A quicker press counts as a double click.
  await page.waitForTimeout(500);
  await remove(page, title);

  await page.getByRole('button', { name: 'Pokaż menu' }).click();
  await page.getByRole('button', { name: 'Narzędzia' }).click();
  await page.getByLabel('Importuj dane').setInputFiles(file);
  await page.getByRole('alertdialog', { name: 'Informacja' }).getByRole('button', { name: 'OK' }).click();
  // Nothing of the menu stands in the way.
  await choose(page, title, 'Modyfikuj');
  await page.getByRole('button', { name: SEND }).waitFor();
});

test('whoever closes the page while typing is offered the return as it was typed last', async () => {
  const page = await application.open('', PHONE);
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await page.getByRole('button', { name: /^PIT-11/ }).click();
  await page.getByRole('textbox', { name: '(pole 29)' }).pressSequentially('61234');
  await page.close();

  const next = await page.context().newPage();
  await next.goto(application.address);
  await next.getByRole('button', { name: 'Tak', exact: true }).click();
  await next.getByText('61 234,00 zł').first().waitFor();
});

test('without a network nothing is lost, neither at the computation nor at the sending', async () => {
  const page = await application.open('', PHONE);
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.goTo('dane/podatnik');
  // The gateway knows Jan's return of this year already.
  await wizard.fillPerson(ANNA);
  await wizard.next();
  await wizard.addPit11(ONE_JOB);

  await page.clock.install();
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Dalej', exact: true }).click();
  const again = page.getByRole('button', { name: 'Spróbuj ponownie' });
  await again.waitFor();
  // One question, and it offers a way out at once.
  await page.getByRole('button', { name: 'Zapisz na później' }).waitFor();
  await look(page);
  await page.context().setOffline(false);
  // Another try is offered after half a minute.
  await page.clock.runFor(31_000);
  await again.click();
  await page.waitForURL(/ulgi$/);
  await wizard.goTo('podsumowanie');
  await page.getByText('57 000,00 zł').waitFor();

  const before = (await filed(application)).length;
  await page.getByRole('button', { name: SEND }).click();
  await page.getByLabel(INCOME).fill('50000');
  await page.context().setOffline(true);
  await wizard.press(SEND);
  await page.getByText('deklaracja nie została wysłana').waitFor();
  await look(page);
  expect(await filed(application)).toHaveLength(before);
  await page.context().setOffline(false);
  await wizard.press(SEND);
  await waitForReceipt(page, look);
  expect(await filed(application)).toHaveLength(before + 1);
});
