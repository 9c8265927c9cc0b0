import { afterAll, beforeAll, expect, test } from 'vitest';
import { DEFAULT_DAY } from '../services/options';
import { Application } from './application';
import { filed, send, waitForReceipt } from './filing';
import { PlainServer } from './PlainServer';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let site: PlainServer;
let application: Application;

beforeAll(async () => {
  site = await PlainServer.start();
  application = await Application.start({ site: site.address });
});

afterAll(async () => {
  await application?.stop();
  site?.stop();
});

test('below a path of a plain web server, with the services elsewhere, a return goes the whole way', async () => {
  site.install(application.servicesAddress);
  const faults: string[] = [];
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  page.on('console', (message) => message.type() === 'error' && faults.push(message.text()));
  page.on('response', (response) => response.status() >= 400 && faults.push(`${response.status()} ${response.url()}`));
  await page.clock.install({ time: `${DEFAULT_DAY}T12:00+01:00` });
  await page.reload();
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  await wizard.goTo('podsumowanie');
  await page.getByText('57 000,00 zł').waitFor();
  await send(page);
  await waitForReceipt(page);
  expect(await filed(application)).toHaveLength(1);

  await page.goto(`${application.address}#/deklaracje`);
  await page.getByText('PIT-37 Jan Kowalski', { exact: true }).hover();
  await page.getByRole('button', { name: 'Podgląd' }).first().click();
  await page.locator('.PDFPage .textLayer').getByText('Kowalski').first().waitFor();
  expect(faults).toEqual([]);
});

test('behind a wrong address a return can be kept for later, and the log names the address', async () => {
  const wrong = `${site.address}wrong`;
  site.install(application.servicesAddress, `servers: { production: { api: '${wrong}' } },`);
  const page = await application.open();
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.goTo('dane/podatnik');
  await wizard.fillPerson(JAN);
  await page.getByRole('button', { name: 'Dalej', exact: true }).click();
  await page.getByRole('button', { name: 'Zapisz na później' }).click();
  await page.getByText('PIT, Jan Kowalski').waitFor();
  await page.goto(`${application.address}#/logi`);
  await page
    .getByText(new RegExp(`${wrong}/zelvo/generate.* 404 text/html`))
    .first()
    .waitFor();
});

test('a slip in the settings is named where the application would be', async () => {
  site.install(application.servicesAddress, `cookiePartners: 'nikt',`);
  // Before it comes the question in which they would be named.
  const page = await application.newPage();
  await page.goto(application.address);
  await page.getByRole('button', { name: 'Akceptuję' }).first().click();
  await page.getByText('settings.js: „cookiePartners” ma być obiektem').waitFor();
});
