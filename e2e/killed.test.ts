import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { DONE } from './driveList';
import { filed, INCOME, SEND } from './filing';
import { MortalBrowser } from './MortalBrowser';
import { returnAt, savedReturns, untilCopied, untilSaved, visitorWithReturn } from './storedReturn';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** A browser that was closed as usual, with what it has kept. */
async function openBrowser(kept: Record<string, string>): Promise<MortalBrowser> {
  const browser = new MortalBrowser();
  onTestFinished(async () => {
    await browser.kill().catch(() => {});
    browser.remove();
  });
  await browser.prepare(application.address, kept);
  return browser;
}

async function goToSending(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: SEND }).click();
  await page.getByLabel(INCOME).waitFor();
  await untilSaved(page);
}

/** Runs in the page: what the gateway has answered stands with the document, which may come from the drive. */
function isSettled(): boolean {
  return !Object.entries(localStorage).some(([key, value]) => key.startsWith('temp.formDelivery.') && value.includes('refId'));
}

/** Sends the return of the list in a browser that is killed at any moment, and started until the return is on its way. */
async function send(browser: MortalBrowser, enter: (income: Locator) => Promise<void>): Promise<void> {
  const before = (await filed(application)).length;
  const moments: number[] = [];
  for (;;) {
    const page = await browser.open(`${application.address}#/deklaracje`);
    // That nobody knows whether it has arrived.
    await page.addLocatorHandler(page.getByRole('button', { name: 'Rozumiem' }), (button) => button.click());
    const row = page.getByRole('grid').getByText('PIT-37 Jan Łoś');
    await row.waitFor();
    await page.waitForFunction(isSettled);
    const isUnsaved = await page.evaluate(() => Object.keys(localStorage).some((key) => key.startsWith('temp.formXML.')));
    await (isUnsaved ? page.getByRole('button', { name: 'Tak', exact: true }) : row).click();
    if (await page.getByText('przetwarzanie').first().isVisible()) break;
    if (!page.url().includes('kreator')) await page.getByText('Modyfikuj', { exact: true }).click();
    // He goes on where he was.
    const isAtSending = await page.waitForURL(/podsumowanie|edeklaracja/).then(() => page.url().endsWith('edeklaracja'));
    if (!isAtSending) await page.getByRole('button', { name: SEND }).click();
    await enter(page.getByLabel(INCOME));
    await page.getByRole('button', { name: SEND }).click();
    const again = page.getByRole('button', { name: 'Wyślij jeszcze raz' }).click();
    again.catch(() => {});
    // On a slow machine nothing gets far in a second: each try has longer than the one before.
    moments.push(Math.random() * 1000 * (moments.length + 1));
    await page.waitForTimeout(moments.at(-1)!);
    await browser.kill();
  }
  expect(await filed(application), `killed after ${moments} ms`).toHaveLength(before + 1);
}

test('whenever the browser is killed, what was typed and saved is there again, and the return is filed once', async () => {
  const { storageState } = visitorWithReturn(new URL(application.address).origin);
  const { localStorage } = (storageState as Exclude<typeof storageState, string | undefined>).origins[0];
  const browser = await openBrowser(Object.fromEntries(localStorage.map(({ name, value }) => [name, value])));
  let page = await browser.open(application.address);
  await goToSending(page);
  await page.getByLabel(INCOME).fill('500');
  await page.keyboard.press('Tab');
  await untilCopied(page, '500');
  await browser.kill();

  page = await browser.open(application.address);
  await goToSending(page);
  await expect.poll(() => page.getByLabel(INCOME).inputValue()).toBe('500,00');
  await page.getByLabel(INCOME).fill('600');
  await page.keyboard.press('Tab');
  await page.getByRole('button', { name: 'Zamknij', exact: true }).click();
  await page.getByRole('button', { name: 'Zapisz i zamknij' }).click();
  await page.getByText('został tymczasowo zapisany').waitFor();
  await browser.kill();
  await send(browser, (income) => expect.poll(() => income.inputValue()).toBe('600,00'));
});

test('whoever keeps his returns on the drive alone files once as well', async () => {
  const account = await DriveAccount.register(application, 'kaja@example.pl');
  const browser = await openBrowser({ ...(await account.loginSettings()), ...savedReturns(['PIT-37 Jan Łoś']) });
  await send(browser, (income) => income.fill('600'));
});

test('who has logged out is so although the browser is killed then, and the drive was away', async () => {
  const account = await DriveAccount.register(application, 'kora@example.pl');
  const browser = await openBrowser({ ...(await account.loginSettings()), ...savedReturns(['PIT-37 Jan Łoś']) });
  let page = await browser.open(`${application.address}#/archiwum`);
  await page.getByText(DONE).waitFor();
  await application.fail({ path: 'api/logout', status: 503 });
  await page.getByRole('button', { name: 'Wyloguj' }).click();
  await page.getByRole('button', { name: 'Zaloguj się' }).waitFor();
  await browser.kill();
  await application.fail();
  page = await browser.open(`${application.address}#/deklaracje`);
  await page.getByText('Nie posiadasz jeszcze').waitFor();
  expect(await page.getByText('PIT-37 Jan Łoś').count()).toBe(0);
});

test('what is typed first, right before the page is loaded anew, outlasts a browser that is killed then', async () => {
  const browser = await openBrowser(savedReturns(['PIT-37 Jan Łoś'], returnAt('dane/podatnik')));
  let page = await browser.open(`${application.address}#/deklaracje`);
  await page.getByRole('grid').getByText('PIT-37').click();
  await page.getByText('Kontynuuj tworzenie', { exact: true }).click();
  await page.getByLabel('Ulica').fill('Krótka');
  await page.keyboard.press('Tab');
  await page.reload();
  await page.getByRole('button', { name: 'Nie teraz' }).waitFor();
  await browser.kill();
  page = await browser.open(application.address);
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await expect.poll(() => page.getByLabel('Ulica').inputValue()).toBe('Krótka');
});
