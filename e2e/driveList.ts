import type { Page } from 'playwright-core';
import { DriveAccount } from './DriveAccount';
import { press } from './press';

export const DONE = 'Zakończono synchronizację danych z Dyskiem Zelvo';
export const SAVED = 'Dane zostały pomyślnie zapisane na Dysku Zelvo';

export const listOf = (page: Page) => page.getByRole('grid', { name: 'Lista' });

/** The titles that the list shows, by the alphabet. Its rows are drawn a moment after it. */
export async function titles(page: Page): Promise<string[]> {
  return (await listOf(page).getByText(/^PIT/).allTextContents()).sort();
}

/** What the button of the list does; its end is told, once the notice of the last time is put away. */
export async function synchronise(page: Page): Promise<void> {
  const done = page.getByText(DONE);
  while (await done.count())
    await done
      .first()
      .click({ timeout: 500 })
      .catch(() => {});
  await press(page, 'Odśwież');
  await page.getByText(DONE).first().waitFor();
}

/** Opens what can be done with a return. The buttons of its row are no use for that: they go as soon as all stands beside the list. */
export async function choose(page: Page, title: string | RegExp, action: string): Promise<void> {
  await listOf(page).getByText(title, { exact: true }).click();
  await page.getByText(action, { exact: true }).first().click();
}

export async function rename(page: Page, title: string, newTitle: string): Promise<void> {
  await choose(page, title, 'Zmień nazwę');
  await page.getByRole('dialog').getByRole('textbox').fill(newTitle);
  await page.getByRole('dialog').getByRole('button', { name: 'Zapisz' }).click();
  await listOf(page).getByText(newTitle, { exact: true }).waitFor();
}

export async function remove(page: Page, title: string): Promise<void> {
  await choose(page, title, 'Usuń');
  await page.getByRole('button', { name: 'Tak' }).click();
  await listOf(page).getByText(title, { exact: true }).waitFor({ state: 'hidden' });
}

export async function logIn(page: Page, mail: string): Promise<void> {
  await page.goto('/#/archiwum');
  await page.getByRole('button', { name: 'Zaloguj się' }).click();
  await enterLogin(page, mail);
}

/** Fills in the form that asks who it is. */
export async function enterLogin(page: Page, mail: string): Promise<void> {
  await page.getByLabel('E-mail').fill(mail);
  await page.getByLabel('Hasło', { exact: true }).fill(DriveAccount.PASSWORD);
  await page.getByRole('button', { name: 'Zaloguj', exact: true }).click();
}

export async function logOut(page: Page): Promise<void> {
  await page.goto('/#/archiwum');
  // Who is quicker than the drive is warned.
  await page.getByRole('button', { name: 'Synchronizuj', exact: true }).waitFor();
  // Who keeps nothing in the browser begins on a new page.
  const isDone = Promise.any([page.waitForEvent('load'), page.getByText('Wylogowano z Dysku').waitFor()]);
  await page.getByRole('button', { name: 'Wyloguj' }).click();
  await isDone;
  await page.getByRole('button', { name: 'Zaloguj się' }).waitFor();
}

export async function encrypt(page: Page): Promise<void> {
  await page.goto('/#/archiwum');
  await page.getByRole('button', { name: 'Szyfruj dane' }).click();
  await page.getByLabel('Hasło', { exact: true }).fill(DriveAccount.PASSWORD);
  await page.getByLabel('Powtórz hasło').fill(DriveAccount.PASSWORD);
  await page.getByRole('button', { name: 'Zaszyfruj dane' }).click();
  await page.getByRole('button', { name: 'Zaszyfruj', exact: true }).click();
  await page.getByText('Dane zapisywane na Twoim Dysku Zelvo zostały zaszyfrowane').waitFor();
}

/** The first password that the user enters is another one. */
export async function decrypt(page: Page): Promise<void> {
  const enter = async (password: string) => {
    await page.getByLabel('Podaj hasło').fill(password);
    await page.getByRole('button', { name: 'Odszyfruj dane' }).click();
  };
  await enter('Inne!Haslo1');
  await page.getByText('nie powiodło się. Spróbuj ponownie').waitFor();
  await enter(DriveAccount.PASSWORD);
}

/** Of each return on the drive, whether it is encrypted there. */
export async function encryptedReturns(account: DriveAccount): Promise<string[]> {
  const { access_token } = await account.logIn();
  const listed = Object.values<any>((await account.ask('syncFiles', {}, access_token)).Zelvo.forms);
  return listed.map(({ isencrypted }) => isencrypted);
}
