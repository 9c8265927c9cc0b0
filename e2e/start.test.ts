import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { Failure } from '../services/server/failures';
import { Application, fetchedScripts, untilCatalogueIsKept } from './application';

const PHONE = { viewport: { width: 375, height: 700 } };

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterEach(() => application.fail());
afterAll(() => application?.stop());

test('a first visitor is asked for consent and for the terms of use, once', async () => {
  const page = await application.newPage(PHONE);
  await page.goto(application.address);
  await page.getByRole('button', { name: 'ustawienia zaawansowane »' }).click();
  await page.getByRole('button', { name: 'Akceptuję wybrane' }).click();
  const terms = page.getByRole('dialog', { name: 'Zaakceptuj warunki licencji' });
  await terms.getByText('Nie akceptuję').click();
  await terms.getByText('Akceptacja warunków licencji jest wymagana').waitFor();
  await terms.getByRole('button', { name: 'Akceptuję', exact: true }).click();
  await terms.waitFor({ state: 'detached' });
  const [consent] = (await page.context().cookies()).filter(({ name }) => name === 'kavel-cookie-28');
  expect(consent.expires * 1000 - Date.now()).toBeGreaterThan(364 * 24 * 3600 * 1000);

  await page.reload();
  await page.locator('#app').getByRole('heading', { name: 'Moje deklaracje' }).waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test('the product shows itself before any script runs', async () => {
  const page = await application.newPage({ ...PHONE, javaScriptEnabled: false });
  await page.goto(application.address);
  const logo = page.getByRole('img', { name: 'Zelvo' });
  expect(await logo.boundingBox()).toMatchObject({ width: 240 });
});

test('the first page keeps to its budget of JavaScript', async () => {
  const page = await application.open('', PHONE);
  await page.locator('#app').getByRole('heading', { name: 'Moje deklaracje' }).waitFor();
  expect(await fetchedScripts(page)).toBeLessThan(240);
});

const login = '<html><br><form>Zaloguj się</form></html>';

test.each<[string, Failure[]]>([
  ['the version file does not come', [{ path: 'wersja.xml', connection: 'refused' }]],
  [
    'the version file and the list of organisations never end',
    ['wersja.xml', 'def_o.json'].map((path) => ({ path, connection: 'silent' })),
  ],
  ['a login page answers for them', ['wersja.xml', 'def_o.json'].map((path) => ({ path, body: login }))],
  ['the log server and the directory of organisations fail', ['/log', '/opp'].map((path) => ({ path, status: 500 }))],
  ['the application itself comes at the second try', [{ path: '/assets/app-', status: 500, times: 1 }]],
])('the first page comes up although %s', async (_name, failures) => {
  await application.fail(...failures);
  await application.open('', PHONE);
});

test.each<[string, Failure]>([
  ['the catalogue of forms', { path: 'def_forms', status: 500 }],
  ['the application', { path: '/zelvo.js', connection: 'refused' }],
])('without %s the visitor is told, and may try again', async (_name, failure) => {
  await application.fail(failure);
  const page = await application.newPage(PHONE);
  await page.goto(`${application.address}?testing=1`);
  await page.getByRole('alert').waitFor();
  await application.fail();
  await page.getByRole('button', { name: 'Spróbuj ponownie' }).click();
  await page.locator('#app').waitFor();
});

test.each(['refused', 'silent'] as const)(
  'who was here before starts with the forms of the last time: all services are %s',
  async (connection) => {
    const page = await application.open('', PHONE);
    await untilCatalogueIsKept(page);
    await application.fail(
      ...['/secure/', '/api/', '/opp/', '/log/', '/drive/', '/konto/'].map((path) => ({ path, connection })),
    );
    await page.reload();
    await page.locator('#app').getByRole('heading', { name: 'Moje deklaracje' }).waitFor();
    await page.goto(`${application.address}#/baza-formularzy`);
    await page.getByText('PIT-37 (').first().waitFor();
  },
);

test('a page whose loader does not come says so itself', async () => {
  const host = await (await fetch(application.address)).text();
  const scripts = [...host.matchAll(/type="module" crossorigin src="\.([^"]+)"/g)];
  await application.fail(...scripts.map(([, path]) => ({ path, status: 404 })));
  const page = await application.newPage(PHONE);
  await page.goto(application.address);
  const message = page.getByText('Strona nie wczytała się w całości');
  // At the times of its own clock: a slow machine may take longer to look.
  const visibilities = await message.evaluate((element) => {
    const [delay] = element.getAnimations();
    delay.currentTime = 9000;
    const before = getComputedStyle(element).visibility;
    delay.finish();
    return [before, getComputedStyle(element).visibility];
  });
  expect(visibilities).toEqual(['hidden', 'visible']);
  await application.fail();
  await page.reload();
  await page.getByRole('button', { name: 'ustawienia zaawansowane »' }).waitFor();
  expect(await message.count()).toBe(0);
});

test('where nobody can be asked for consent, the application starts without any', async () => {
  await application.fail({ path: 'ciastkoInfo.html', status: 503 });
  const page = await application.newPage(PHONE);
  await page.goto(application.address);
  await page.getByRole('dialog', { name: 'Zaakceptuj warunki licencji' }).waitFor();
  expect(await page.context().cookies()).toEqual([]);
});

test('a full storage and a broken address keep nobody out', async () => {
  const page = await application.newPage(PHONE);
  await page.addInitScript(() => {
    for (let size = 5_000_000; size > 0; size >>= 1) {
      try {
        for (let part = 0; ; part++) localStorage.setItem(`full ${size} ${part}`, 'x'.repeat(size));
      } catch {
        // It takes no more of this size.
      }
    }
  });
  await page.goto(`${application.address}?testing=1&partner=-&search=50%&opp=%zz&gov=%#/nie-ma?popups=%&x=%e0`);
  await page.locator('#app').getByRole('heading', { name: 'Moje deklaracje' }).waitFor();
});
