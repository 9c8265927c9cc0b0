import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { filed, INCOME, SEND } from './filing';
import { MortalBrowser } from './MortalBrowser';
import { visitorWithReturn } from './storedReturn';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

const READY = { 'settings.licenseAccepted_v22023': 'true', 'settings.cloudRegisterLoginBanner': 'true' };

async function prepare(browser: MortalBrowser): Promise<void> {
  const { storageState } = visitorWithReturn(new URL(application.address).origin) as any;
  const kept = storageState.origins[0].localStorage.map(({ name, value }: any) => [name, value]);
  const page = await browser.open(`${application.address}data/version.txt`);
  await page.evaluate(
    (entries) => {
      document.cookie = 'kavel-cookie-28=1; path=/; max-age=9999999';
      for (const [name, value] of entries) localStorage.setItem(name, value);
    },
    [...Object.entries(READY), ...kept],
  );
  await browser.close();
}

test('x', async () => {
  for (let round = 0; round < 8; round++) {
    const browser = new MortalBrowser();
    await prepare(browser);
    const before = (await filed(application)).length;
    let page: Page = await browser.open(application.address);
    await page.getByRole('button', { name: 'Tak', exact: true }).click();
    await page.getByRole('button', { name: SEND }).click();
    await page.getByLabel(INCOME).fill('50000');
    void page.getByRole('button', { name: SEND }).click().catch(() => {});
    const wait = round * 150;
    await new Promise((resolve) => setTimeout(resolve, wait));
    await browser.kill();
    const first = (await filed(application)).length - before;
    page = await browser.open(application.address);
    await page.waitForTimeout(2500);
    const state = await page.evaluate(() => Object.keys(localStorage).filter((k) => /table|temp.form|journal/.test(k)));
    console.log(round, wait, 'filed', first, state, (await page.getByRole('dialog').or(page.getByRole('alertdialog')).allTextContents()).map((t) => t.slice(0, 200)));
    await browser.close();
    browser.remove();
  }
  expect(1).toBe(2);
}, 200_000);
