import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** What there is to press and to fill in on the pages of the forms edition. */
export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).first();
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** Sends the open form: the title is as long as the bar has room for. */
export const eDeclaration = (page: Page) =>
  page.getByRole('toolbar', { name: 'Formularz' }).getByRole('button', { name: /e-Deklarac/ });
export const surname = (page: Page) => field(page, 'Nazwisko');
export const documents = (page: Page) => page.locator('.BaseListRenderer');
export const profiles = (page: Page) => page.getByTestId('showProfiles');

/** Begins a tax return on a contract, in the profile that is open. */
export async function begin(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'Wypełnij PCC-3 (6)' }).click();
  await surname(page).fill(name);
}

export async function save(page: Page): Promise<void> {
  const saved = page.waitForResponse((answer) => /items\/(add|update)/.test(answer.url()) && answer.ok());
  await button(page, 'Zapisz').first().click();
  await saved;
  await expect.poll(() => page.title()).not.toContain('*');
  // Another press belongs to this one until then.
  await page.waitForTimeout(500);
}

/** Goes to the documents of another taxpayer. */
export async function openProfile(page: Page, name: string): Promise<void> {
  await profiles(page).click();
  await page.locator('.BriskoProfileChooserPopover').getByText(name, { exact: true }).click();
  await expect.poll(() => profiles(page).getAttribute('title')).toBe(name);
}

/** Saves in the user's own profile what he may not save where he is, once he is told why. */
export async function saveElsewhere(page: Page, reason: string): Promise<void> {
  await button(page, 'Zapisz').first().click();
  await page.getByText(reason).waitFor();
  await button(page, 'Wybierz inny profil').click();
  await page.getByRole('dialog').getByText('domyślny', { exact: true }).click();
  await button(page, 'Zapisz').last().click();
  await expect.poll(() => profiles(page).getAttribute('title')).toBe('domyślny');
  // The next press, at the same place, would be the second one of a double click.
  await page.waitForTimeout(500);
}
