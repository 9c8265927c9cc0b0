import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('a contractor is checked by his number, which outlives a failure, and his data can be copied', async () => {
  const page = await application.open('', {
    viewport: { width: 1280, height: 800 },
    permissions: ['clipboard-read', 'clipboard-write'],
  });
  await application.fail({ path: '/wl/', status: 500 });
  await page.getByRole('button', { name: 'Narzędzia' }).click();
  await page.getByText('Weryfikator statusu VAT').click();
  const dialog = page.getByRole('dialog');
  const number = dialog.getByRole('textbox', { name: 'NIP' });
  await number.fill('123-456-32-18');
  await dialog.getByText('Zweryfikuj', { exact: true }).click();
  await page.getByRole('alertdialog').getByText('Anuluj').click();
  await dialog.getByText('Wystąpił błąd podczas pobierania danych').waitFor();
  expect(await number.inputValue()).toBe('1234563218');

  await application.fail();
  await dialog.getByText('Zweryfikuj', { exact: true }).click();
  await dialog.getByText('08 9990 0000 0000 0000 0000 0001').waitFor();
  await dialog.getByRole('button', { name: 'Kopiuj' }).last().click();
  await page.getByText('Pole ID zostało skopiowane do schowka').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^example-/);
});
