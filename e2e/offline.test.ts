import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { choose, listOf, remove, rename } from './driveList';
import { begin, button, documents } from './formsPages';
import { savedReturns } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let pit: Application;
let forms: Application;

beforeAll(async () => {
  [pit, forms] = await Promise.all([Application.start(), Application.start({ edition: 'forms' })]);
});

afterAll(() => Promise.all([pit?.stop(), forms?.stop()]));

/** The line goes before anything of the page was pressed: what it has not fetched by itself does not come any more. */
async function cutLine(page: Page): Promise<void> {
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
}

test('a return that is saved for later without a connection stands in the list, to go on with once there is one', async () => {
  const page = await pit.open();
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  await cutLine(page);
  await wizard.press('Dalej');
  await wizard.press('Zapisz na później');
  await page.waitForURL(/deklaracje$/);
  await page.context().setOffline(false);
  await choose(page, 'PIT-37 Jan Kowalski', 'Modyfikuj');
  await page.getByText('60 000,00 zł').first().waitFor();
});

test('returns are renamed and removed without a connection', async () => {
  const page = await pit.openKeeping(savedReturns(['PIT-37', 'PIT-38']));
  await cutLine(page);
  await rename(page, 'PIT-37', 'PIT-37 Jana');
  await remove(page, 'PIT-38');
  expect(await listOf(page).getByText('PIT-37 Jana').count()).toBe(1);
});

test('a form that is closed without a connection stands in the list', async () => {
  const page = await forms.open('baza-formularzy');
  await begin(page, 'Łoś');
  await cutLine(page);
  await button(page, 'Zamknij').first().click();
  await button(page, 'Tak').click();
  await button(page, 'Zapisz dane tymczasowo').click();
  await documents(page).getByText('PCC-3 (6)').waitFor();
});
