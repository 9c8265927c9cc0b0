import type { Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';

const PASSWORD = 'Zielony!Kot7';
const NEW_PASSWORD = 'Bury!Pies8';
let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** Fills in what the form on top asks for, and sends it with the Enter key. */
async function send(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [label, entry] of Object.entries(entries)) await page.getByLabel(label, { exact: true }).fill(entry);
  await page.keyboard.press('Enter');
}

test('an account lives from its registration to its deletion', async () => {
  const page = await application.open('archiwum');
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const mail = 'jan@example.pl';

  await press('Zarejestruj się');
  await page.getByLabel('Zaznacz wszystkie zgody').check();
  const repeated = { 'Powtórz e-mail': mail, 'Powtórz hasło': PASSWORD };
  await send(page, { Imię: 'Jan', 'E-mail': mail, Hasło: PASSWORD, ...repeated });
  await page.getByText(`Wysłaliśmy link aktywacyjny na adres ${mail}`).waitFor();
  await press(/^Tak/);
  await page.getByText('jako Jan').waitFor();

  await press('Zmień hasło');
  const changed = { 'Nowe hasło': NEW_PASSWORD, 'Powtórz nowe hasło': NEW_PASSWORD };
  await send(page, { 'Aktualne hasło': 'inne', ...changed });
  await page.getByText('Aktualne hasło jest błędne').waitFor();
  await send(page, { 'Aktualne hasło': PASSWORD });

  await page.getByText('Zaloguj się ponownie, używając nowego hasła').waitFor();
  await press('OK');
  await press('Zaloguj się');
  await send(page, { Hasło: PASSWORD });
  await page.getByText('Błędny adres e-mail lub hasło').waitFor();
  await send(page, { Hasło: NEW_PASSWORD });
  await page.getByText('jako Jan').waitFor();

  await press('Usuń konto');
  await send(page, { 'E-mail': mail, Hasło: NEW_PASSWORD });
  await press('Tak');
  await page.getByText('Konto użytkownika w usłudze Dysk Zelvo zostało usunięte').waitFor();
  await page.getByText('Twoje Archiwum na Dysku Zelvo').waitFor();
});
