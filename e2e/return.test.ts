import { afterAll, beforeAll, expect, test } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Application } from './application';
import { choose } from './driveList';
import { INCOME, passTimeUntil, waitForReceipt } from './filing';
import { visitorWithReturn } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('a return goes the whole way: entered, computed, sent, its receipt kept', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  await page.clock.install();
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  await wizard.goTo('podsumowanie');
  await page.getByText('57 000,00 zł').waitFor();
  // It is stored as it is now: whoever opens it elsewhere is at its end as well.
  const other = await page.context().newPage();
  await other.goto(`${application.address}#/deklaracje`);
  await choose(other, 'PIT-37 Jan Kowalski', 'Modyfikuj');
  await other.getByRole('button', { name: 'Wyślij e-Deklarację' }).waitFor();
  await other.close();

  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await page.getByLabel(INCOME).fill('50000');
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await waitForReceipt(page);

  await page.reload();
  await page.goto(`${application.address}#/deklaracje`);
  await page.getByText('wysłane poprawnie').first().waitFor();
  await page.getByRole('grid').getByText('PIT-37').waitFor();
});

test('an offer that follows the receipt covers nothing, and goes', async () => {
  const rent = Object.assign(new DanePrzychody('DNajemPIT28'), { najem_85: 20_000 });
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin, {}, rent));
  await page.clock.install();
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await page.getByLabel(INCOME).fill('50000');
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await waitForReceipt(page);
  const offer = page.getByRole('complementary').filter({ has: page.getByRole('button', { name: 'Zamknij' }) });
  await passTimeUntil(offer, 1000);
  const [above, below] = await Promise.all([page.getByRole('main').boundingBox(), offer.boundingBox()]);
  expect(above!.y + above!.height).toBeLessThanOrEqual(below!.y);
  await offer.getByRole('button', { name: 'Zamknij' }).click();
  await offer.waitFor({ state: 'detached' });
});
