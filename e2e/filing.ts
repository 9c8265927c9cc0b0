import type { Page } from 'playwright-core';
import { LAST_YEAR } from '#settings/taxYears';
import type { Delivery } from '../services/gateway/Deliveries';
import type { Application } from './application';

/** What authorises a return, and the button that sends it. */
export const INCOME = `Przychód za rok ${LAST_YEAR}`;
export const SEND = 'Wyślij e-Deklarację';

/** Looks at a page on the way. */
type Look = (page: Page) => Promise<void>;
const pass: Look = async () => {};

/** Sends the return whose summary is shown. */
export async function send(page: Page, look = pass): Promise<void> {
  await page.getByRole('button', { name: SEND }).click();
  await page.getByLabel(INCOME).fill('50000');
  await look(page);
  await page.getByRole('button', { name: SEND }).click();
}

/** The receipt is asked for every ten seconds of the page's clock. */
export async function waitForReceipt(page: Page, look = pass): Promise<void> {
  const receipt = page.getByRole('dialog', { name: 'Gratulacje!' });
  while (!(await receipt.isVisible())) {
    await page.clock.fastForward(10_000);
    await page.waitForTimeout(300);
  }
  await look(page);
  await receipt.getByRole('button', { name: 'Zamknij' }).click();
}

/** All that the gateway was given. */
export async function filed({ address }: Application): Promise<Delivery[]> {
  return (await fetch(`${address}gateway/_deliveries`)).json();
}
