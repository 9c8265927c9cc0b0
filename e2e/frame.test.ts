import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('a page that loads later is part of the application that runs', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 800 } });
  const scripts: string[] = [];
  page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()));
  await page.getByRole('button', { name: 'Ustawienia', exact: true }).click();
  await page.getByText('Wypełniaj puste pola kwot zerami').click();
  // The icons come from the frame: a second application would know of none.
  await page.locator('.settings-content .SVGIcon').first().waitFor();
  expect(scripts.filter((url) => /zelvo\.js|assets\/app-/.test(url))).toEqual([]);

  await page.reload();
  await expect.poll(() => page.getByRole('checkbox', { name: 'Wypełniaj puste pola kwot zerami' }).isChecked()).toBe(true);
});
