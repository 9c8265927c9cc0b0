/*
 * Examines the drive in two parts at each width: first as a visitor without an account sees it,
 * with both of its dialogs, then from a device of a newly registered account. Each part has its
 * own page and Examiner, and the visitor's findings are judged before the account is registered.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { Examiner, size } from './Examiner';
import { savedReturns } from './storedReturn';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test.each([375, 1280])('%i pixels: the drive and its forms can be used by everybody', async (width) => {
  const visitor = await application.open('archiwum', size(width));
  const before = new Examiner(visitor);
  for (const name of ['Zarejestruj się', 'Zaloguj się']) {
    await visitor.getByRole('button', { name, exact: true }).click();
    await visitor.getByRole('dialog').getByLabel('Hasło', { exact: true }).waitFor();
    await before.look(name);
    // Closes the dialog, as the next round presses a button of the page beneath.
    await visitor.getByRole('dialog').getByRole('button', { name: 'Cofnij' }).first().click();
  }
  await before.look();
  before.finish();

  const account = await DriveAccount.register(application, `jan${width}@example.pl`);
  const page = await account.openDevice(savedReturns(['PIT-37']), 'archiwum');
  // The notice of the first synchronisation would go while it is looked at.
  const notice = page.getByText('Zakończono synchronizację');
  // Seen first, then gone: waiting only for detached would succeed at once if the notice had not
  // come yet.
  await notice.waitFor();
  await notice.waitFor({ state: 'detached' });
  await page.setViewportSize(size(width).viewport!);
  await page.getByText('Zalogowany na Dysku').waitFor();
  const examiner = new Examiner(page);
  await examiner.look();
  await page.getByRole('button', { name: 'Zmień hasło' }).click();
  await page.getByLabel('Nowe hasło', { exact: true }).waitFor();
  await examiner.look('new password');
  examiner.finish();
});
