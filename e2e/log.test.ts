import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { INCOME } from './filing';
import { visitorWithReturn } from './storedReturn';

/** The taxpayer's number and name, what signs his return, and how an access is marked here. */
const SECRETS = /90010112349|Łoś|54321|GEHEIM/;

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('whatever fails, neither the log nor the statistics learn who somebody is, what he earns or how he signs in', async () => {
  const page = await application.open('?token=GEHEIM-1', visitorWithReturn(new URL(application.address).origin));
  await page.context().addCookies([{ name: 'analytics_storage', value: 'true', url: application.address }]);
  await page.reload();
  const posted: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/logger/log')) posted.push(request.postData() ?? '');
  });
  const echo = { status: 500, body: '<html>PESEL 90010112349, Jan Łoś, 54321,00 zł</html>' };
  await page.route('**/online/proxy.php', (route) => route.fulfill(echo));

  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await page.getByLabel(INCOME).fill('54321');
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  await page.getByText('mogła już zostać złożona').waitFor();
  await page.evaluate(() => {
    const access = { url: '/konto?password=GEHEIM-2', body: 'Jan Łoś', headers: { Authorization: 'Bearer GEHEIM-3' } };
    console.error('request', access, [access], JSON.stringify(access.headers));
    Promise.reject(access);
    setTimeout(() => {
      throw new Error('PESEL 90010112349, haslo=GEHEIM-4');
    });
  });
  await expect.poll(() => posted.length).toBeGreaterThan(1);

  const statistics = await page.evaluate(() => JSON.stringify((window as any).dataLayer));
  expect(statistics).toContain('page_location');
  await page.reload();
  const stored = await page.evaluate(() =>
    JSON.stringify(Object.entries(localStorage).filter(([key]) => key.startsWith('logs.'))),
  );
  expect(stored).toContain('/online/proxy.php');
  for (const text of [statistics, stored, ...posted]) expect(text).not.toMatch(SECRETS);
});
