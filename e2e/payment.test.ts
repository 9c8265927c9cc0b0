import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Application } from './application';
import { visitorWithReturn } from './storedReturn';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

/** What the payment page receives. */
async function pay(page: Page): Promise<Record<string, string>> {
  const opened = page.waitForEvent('popup');
  await page.getByText('Zapłać podatek online').click();
  const payment = await opened;
  await payment.getByText('Płatność przykładowa').waitFor();
  await payment.waitForLoadState();
  const rows = await payment.getByRole('row').all();
  const fields = await Promise.all(rows.map((row) => row.locator('th, td').allTextContents()));
  await payment.close();
  return Object.fromEntries(fields);
}

test('where the payment cannot be prepared its window closes again, and the visitor is told', async () => {
  const income = Object.assign(new DanePrzychody('DPit11'), { przychStosPracy: 60_000, kosztStosPracy: 3000 });
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin, {}, income, application.year));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  const entry = page.getByText('Zapłać podatek online');
  await entry.waitFor();
  await page.context().setOffline(true);
  const opened = page.waitForEvent('popup');
  await entry.click();
  const payment = await opened;
  // It may be gone by now.
  if (!payment.isClosed()) await payment.waitForEvent('close');
  await page.getByText('Nie udało się otworzyć strony płatności').waitFor();
});

test.each([
  ['PIT-37', '3240', 'DPit11', { przychStosPracy: 60_000, kosztStosPracy: 3000 }],
  ['PIT-28', '1700', 'DNajemPIT28', { najem_85: 20_000 }],
  ['PIT-38', '760', 'DPit8C', { przychPIT8C_E: 10_000, kosztPIT8C_E: 6000 }],
  ['PIT-39', '1900', 'DZbycieNieruchomosci', { przychPit39: 10_000 }],
])('the tax of a %s is paid from the summary and from the list alike', async (form, amount, kind, amounts) => {
  const income = Object.assign(new DanePrzychody(kind), amounts);
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin, {}, income, application.year));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  const paid = await pay(page);
  expect(paid).toEqual({
    ...{ service: 'zelvo', period_type: 'Y', tax_country: 'PL', name: 'Jan', lastname: 'Łoś', email: '', nip: '' },
    ...{ pesel: '90010112349', street: 'Długa', street_house_no: '5', street_staircase_no: '', city: 'Warszawa' },
    ...{ postal_code: '00-001', period_year: application.year, document_type: form, tax_amount: amount },
  });

  const list = await page.context().newPage();
  await list.goto(`${application.address}#/deklaracje`);
  await list.getByText(`${form} Jan Łoś`).click();
  expect(await pay(list)).toEqual(paid);
});
