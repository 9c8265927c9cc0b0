import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Application } from './application';
import { choose } from './driveList';
import { filed, send, waitForReceipt } from './filing';
import { visitorWithReturn } from './storedReturn';
import { type Amounts, JAN, Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

const JOB_UNTIL_2018 = { 29: '60000', 30: '1335', 33: '4300', 70: '8226', 72: '4000' };

/** What a PIT-11 of the year tells, and what is left to pay or comes back. */
const LATE: Record<string, [amounts: Amounts, result: string]> = {
  // 60 000 - 1335 - 8226 = 50 439: 18% less 556.02 is 8523; less the health contribution 4523; paid 4300.
  2018: [JOB_UNTIL_2018, 'do zapłaty 223,00 zł'],
  // 50 023 with the higher costs: 17.75% less 548.30 is 8330.78.
  2019: [{ 29: '60000', 30: '1751,25', 33: '4300', 69: '8226', 72: '4000' }, 'do zapłaty 31,00 zł'],
  // 48 774: 17% less 525.12 is 7766.46.
  2020: [{ 29: '60000', 30: '3000', 33: '4300', 69: '8226', 72: '4000' }, 'do zwrotu 534,00 zł'],
  2021: [{ 29: '60000', 30: '3000', 33: '4300', 75: '8226', 78: '4000' }, 'do zwrotu 534,00 zł'],
};

async function expectResult(page: Page, result: string): Promise<void> {
  const text = async () => (await page.getByRole('main').innerText()).replace(/\s+/g, ' ');
  await expect.poll(text).toContain(result);
}

async function sendLate(page: Page, year: string): Promise<void> {
  await send(page);
  await waitForReceipt(page);
  expect((await filed(application)).at(-1)!.document).toContain(`Rok>${year}<`);
}

test.each(Object.entries(LATE))('a late return of %s is filled in and sent', async (year, [amounts, result]) => {
  const page = await application.open();
  await page.clock.install();
  const wizard = new Wizard(page);
  await wizard.chooseYear(year);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(amounts);
  await wizard.goTo('podsumowanie');
  await expectResult(page, result);
  // The office settles a PIT-37 that nobody sent by the end of April: the next one would be a correction.
  await page.getByRole('button', { name: 'Nie', exact: true }).click();
  await sendLate(page, year);
});

test('a business of 2017 reports research and related parties, and finds both in the saved return', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  await page.clock.install();
  const wizard = new Wizard(page);
  await wizard.chooseYear('2017');
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addOther('Działalność, spółka, najem (PIT-36)', 'Działalność gospodarcza', async () => {
    await wizard.fill('Rodzaj działalności', 'programowanie');
    await page.getByLabel('Miejsce prowadzenia działalności').fill('Warszawa');
    await wizard.fill('Przychody z działalności', '200000');
    await wizard.fill('Koszty uzyskania', '100000');
  });
  await wizard.giveNIP('7012345671');
  await wizard.goTo('ulgi');
  await wizard.choose('Chcę odliczyć inne ulgi');
  await wizard.next();
  await wizard.choose('Ulga na badania', 'Sprawozdanie informacyjne');
  await wizard.goTo('ulgi/badania-podatnik');
  await wizard.fill('Koszty dotyczące należności i składek', '20000');
  await wizard.fill('Kwota podlegająca odliczeniu', '10000');
  await wizard.next();
  await page.getByLabel('wg klasyfikacji PKD 1').click();
  const codes = page.getByRole('dialog');
  await codes.getByRole('textbox').fill('6201');
  await codes.getByText('6201Z').click();
  await wizard.goTo('podsumowanie');
  // 90 000: 15 395.04 and 32% of 4472, less 556.02 * 37 000 / 41 472.
  await expectResult(page, 'do zapłaty 16 330,00 zł');
  await wizard.close(1);
  await choose(page, 'PIT-36 Jan Kowalski', 'Modyfikuj');
  await page.getByRole('navigation', { name: 'Kroki kreatora' }).getByText('PIT/BR - ulga').click();
  await expect
    .poll(() => page.getByRole('textbox', { name: 'Kwota podlegająca odliczeniu' }).inputValue())
    .toMatch(/^10.000,00$/);
  await wizard.next();
  await expect.poll(() => page.getByLabel('wg klasyfikacji PKD 1').inputValue()).toBe('6201Z');
  await wizard.goTo('podsumowanie');
  await sendLate(page, '2017');
});

test('a stored return of 2016 is finished and sent', async () => {
  const income = Object.assign(new DanePrzychody('DPit11'), {
    przychStosPracy: 60_000,
    kosztStosPracy: 1335,
    zalStosPracy: 4300,
    skladkiSpol: 8226,
    skladkiZdrow: 4000,
  });
  const { origin } = new URL(application.address);
  const page = await application.open('', visitorWithReturn(origin, {}, income, '2016'));
  await page.clock.install();
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await expectResult(page, 'do zapłaty 223,00 zł');
  await sendLate(page, '2016');
});
