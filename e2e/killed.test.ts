import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { Application } from './application';
import { filed, INCOME, SEND } from './filing';
import { MortalBrowser } from './MortalBrowser';
import { visitorWithReturn } from './storedReturn';

const READY = { 'settings.licenseAccepted_v22023': 'true', 'settings.cloudRegisterLoginBanner': 'true' };
/** Milliseconds after which what was typed has its copy. */
const COPIED = 2500;

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** Somebody whose browser closed when a return was finished and not sent. */
async function prepare(browser: MortalBrowser): Promise<void> {
  const { storageState } = visitorWithReturn(new URL(application.address).origin);
  const kept = (storageState as Exclude<typeof storageState, string | undefined>).origins[0].localStorage;
  const page = await browser.open(`${application.address}nic`);
  await page.evaluate(
    (entries) => {
      document.cookie = 'kavel-cookie-28=1; path=/; max-age=100000';
      for (const [name, value] of entries) localStorage.setItem(name, value);
    },
    [...Object.entries(READY), ...kept.map(({ name, value }) => [name, value])],
  );
  await browser.close();
}

async function goToSending(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: SEND }).click();
  await page.getByLabel(INCOME).waitFor();
  // The summary has the return stored a moment later; only what is entered after that is unsaved.
  await page.waitForTimeout(1000);
}

test('whenever the browser is killed, what was typed and saved is there again, and the return is filed once', async () => {
  const browser = new MortalBrowser();
  onTestFinished(async () => {
    await browser.kill().catch(() => {});
    browser.remove();
  });
  await prepare(browser);
  let page = await browser.open(application.address);
  await goToSending(page);
  await page.getByLabel(INCOME).fill('500');
  await page.keyboard.press('Tab');
  await page.waitForTimeout(COPIED);
  await browser.kill();

  page = await browser.open(application.address);
  await goToSending(page);
  expect(await page.getByLabel(INCOME).inputValue()).toBe('500,00');
  await page.getByLabel(INCOME).fill('600');
  await page.keyboard.press('Tab');
  await page.getByRole('button', { name: 'Zamknij', exact: true }).click();
  await page.getByRole('button', { name: 'Zapisz i zamknij' }).click();
  await page.getByText('został tymczasowo zapisany').waitFor();
  await browser.kill();

  // Killed at any moment of the sending, and started until the return is on its way.
  const moments: number[] = [];
  for (;;) {
    page = await browser.open(`${application.address}#/deklaracje`);
    // That nobody knows whether it has arrived.
    await page.addLocatorHandler(page.getByRole('button', { name: 'Rozumiem' }), (button) => button.click());
    const row = page.getByText('PIT-37 Jan Łoś');
    await row.waitFor();
    const isUnsaved = await page.evaluate(() => Object.keys(localStorage).some((key) => key.startsWith('temp.formXML.')));
    await (isUnsaved ? page.getByRole('button', { name: 'Tak', exact: true }) : row).click();
    if (await page.getByText('przetwarzanie').first().isVisible()) break;
    if (!page.url().includes('kreator')) await page.getByText(SEND).click();
    // He goes on where he was.
    const isAtSending = await page.waitForURL(/podsumowanie|edeklaracja/).then(() => page.url().endsWith('edeklaracja'));
    if (!isAtSending) await page.getByRole('button', { name: SEND }).click();
    expect(await page.getByLabel(INCOME).inputValue()).toBe('600,00');
    await page.getByRole('button', { name: SEND }).click();
    const again = page.getByRole('button', { name: 'Wyślij jeszcze raz' }).click();
    again.catch(() => {});
    moments.push(Math.random() * 1000);
    await page.waitForTimeout(moments.at(-1)!);
    await browser.kill();
  }
  expect(await filed(application), `killed after ${moments} ms`).toHaveLength(1);
}, 120_000);
