import type { BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { dayInSeasonOf } from '../services/options';
import { Application } from './application';
import { passTimeUntil, SEND, send } from './filing';
import { PlainServer } from './PlainServer';
import { visitorAtIncomes, visitorWithReturn } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let site: PlainServer;
let application: Application;

beforeAll(async () => {
  site = await PlainServer.start();
  application = await Application.start({ site: site.address });
  site.install(application.servicesAddress);
});

afterAll(async () => {
  await application?.stop();
  site?.stop();
});

/** The parts of the application that a page has asked for in vain. */
function missedParts(page: Page): string[] {
  const missed: string[] = [];
  const isPart = (url: string) => url.includes('/assets/');
  page.on(
    'response',
    (response) =>
      response.status() === 404 && isPart(response.url()) && response.request().method() === 'GET' && missed.push(response.url()),
  );
  page.on('requestfailed', (request) => isPart(request.url()) && request.method() === 'GET' && missed.push(request.url()));
  return missed;
}

/** How often the same part was asked for. Of one try the browser may ask twice: ahead, and when it is needed. */
const mostTimes = (urls: string[]) => Math.max(...urls.map((url) => urls.filter((other) => other === url).length));

/** A browser does not always know that nothing comes any more. */
const lines: Record<string, (context: BrowserContext, isThere: boolean) => Promise<unknown>> = {
  'a connection': (context, isThere) => context.setOffline(!isThere),
  'an answer': (context, isThere) => (isThere ? context.unroute('**') : context.route('**', (route) => route.abort())),
};

test.each(Object.keys(lines))('without %s a page is asked for once, and again when somebody wants it', async (line) => {
  const page = await application.open('deklaracje');
  await page.getByText('Nie posiadasz jeszcze').first().waitFor();
  const missed = missedParts(page);
  await lines[line](page.context(), false);
  await page.evaluate(() => (location.hash = '#/o-programie'));
  await page.getByText('Wystąpił problem z dostępem do internetu').waitFor();
  await page.waitForTimeout(3000);
  expect(mostTimes(missed)).toBeLessThanOrEqual(2);
  await lines[line](page.context(), true);
  await page.getByRole('button', { name: 'Spróbuj ponownie' }).click();
  await page.getByRole('main').getByText('wersja 0.1.0').waitFor();
});

test('whoever loses his connection in the wizard is told so, and goes on once it is back', async () => {
  const page = await application.open('', visitorAtIncomes(new URL(site.address).origin, {}, application.year));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  const wizard = new Wizard(page);
  await page.waitForURL(/przychody/);
  await page.context().setOffline(true);
  await wizard.addPit11(ONE_JOB);
  await page.getByText('Problemy z połączeniem').waitFor();
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'Spróbuj ponownie' }).click();
  await wizard.next();
});

test('a page that is open while the site is updated says so, and loads anew with all that was typed', async () => {
  const page = await application.open();
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.goTo('dane/podatnik');
  await wizard.fillNames(JAN);
  await wizard.fill('Nr domu', '77');
  const missed = missedParts(page);
  site.replace();
  // Meanwhile the clock asks for parts, and each picture of the page.
  await page.waitForTimeout(12_000);
  await page.getByTitle('Dysk Zelvo: nie zalogowano').click();
  await page.getByText('Zaloguj się na Dysk Zelvo').click();
  await page.getByText('Program został zaktualizowany').waitFor();
  expect(mostTimes(missed)).toBeLessThanOrEqual(2);
  await page.getByRole('button', { name: 'Wczytaj ponownie' }).click();
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await expect.poll(() => page.getByLabel('Nr domu').inputValue()).toBe('77');
});

test('a return that is sent on a page of the site before gets its receipt there', async () => {
  const page = await application.open('', visitorWithReturn(new URL(site.address).origin));
  await page.clock.install({ time: dayInSeasonOf(application.year) });
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.getByRole('button', { name: SEND }).waitFor();
  site.replace();
  await send(page);
  await passTimeUntil(page.getByText('Gratulacje!'));
});
