import type { Locator, Page } from 'playwright-core';
import { LAST_YEAR } from '#settings/taxYears';
import type { Delivery } from '../services/gateway/Deliveries';
import type { Application } from './application';

/** What authorises a return, and the button that sends it. */
export const INCOME = `Przychód za rok ${LAST_YEAR}`;
export const SEND = 'Wyślij e-Deklarację';

/** Milliseconds from one question for receipts to the next. */
const ROUND = 10_000;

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

/** Lets the page's clock run on in steps, as long as a person would wait for something to show, once or several times. */
export async function passTimeUntil(wanted: Locator, step = ROUND): Promise<void> {
  const page = wanted.page();
  const isShown = () =>
    wanted
      .first()
      .waitFor({ timeout: 300 })
      .then(
        () => true,
        () => false,
      );
  while (!(await isShown())) {
    // The page gives up what takes a minute by its clock: that would be over while a busy machine answers.
    for (const request of await page.requests()) await request.response();
    await page.clock.fastForward(step);
  }
}

/** Waits for the receipt, and closes it. */
export async function waitForReceipt(page: Page, look = pass): Promise<void> {
  const receipt = page.getByRole('dialog', { name: 'Gratulacje!' });
  // Whoever still has a document open is offered it below the page.
  const offer = page.getByRole('button', { name: 'Pokaż potwierdzenie', exact: true });
  await passTimeUntil(receipt.or(offer));
  // The next receipt may come before the press.
  if (await offer.isVisible()) await Promise.race([offer.click().catch(() => {}), receipt.waitFor()]);
  await look(page);
  await receipt.getByRole('button', { name: 'Zamknij' }).last().click();
}

/** All that the gateway was given. */
export async function filed({ servicesAddress }: Application): Promise<Delivery[]> {
  return (await fetch(`${servicesAddress}gateway/_deliveries`)).json();
}
