import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { findFaults } from './findFaults';
import { visitorWithReturn } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('the pages of the wizard can be used by everybody', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  const wizard = new Wizard(page);
  const faults: string[] = [];
  const check = async () => void faults.push(...(await findFaults(page, wizard.step)));
  await wizard.start();
  await check();
  await wizard.goTo('dane/podatnik');
  await wizard.fillPerson(JAN);
  await check();
  await wizard.next();
  await page.getByRole('button', { name: /^PIT-11/ }).click();
  await check();
  await page.goBack();
  await wizard.addPit11(ONE_JOB);
  while (wizard.step !== 'podsumowanie') {
    await wizard.next();
    await check();
  }
  expect(faults).toEqual([]);
}, 120_000);

test('the start page and the list of declarations can be used by everybody', async () => {
  const { origin } = new URL(application.address);
  const page = await application.open('', { viewport: { width: 1280, height: 900 }, ...visitorWithReturn(origin) });
  page.setDefaultTimeout(10_000);
  const faults: string[] = [];
  const check = async (place: string) => void faults.push(...(await findFaults(page, place)));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).waitFor();
  // The summary keeps the return.
  await page.waitForFunction(() => Object.keys(localStorage).some((name) => name.startsWith('table.forms.')));
  await page.reload();
  await page.goto(`${application.address}#/home`);
  await page.getByText('MOJE DEKLARACJE za').waitFor();
  await check('home');
  await page.goto(`${application.address}#/deklaracje`);
  const row = page.getByRole('row', { name: /Jan Łoś/ });
  await row.waitFor();
  await check('list');
  await row.press('Enter');
  await page.getByRole('button', { name: 'Zmień nazwę' }).first().waitFor();
  await check('panel');
  await page.getByRole('main').getByRole('button', { name: 'Ustawienia' }).press('Enter');
  await page.getByRole('dialog', { name: 'Kolumny' }).waitFor();
  await check('columns');
  await page.getByRole('button', { name: 'Anuluj' }).press('Enter');
  expect(await page.evaluate(() => (document.activeElement as HTMLElement).title)).toBe('Ustawienia');
  expect(faults).toEqual([]);
}, 60_000);
