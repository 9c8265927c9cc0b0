import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CURRENT_YEAR } from '#settings/taxYears';
import type { Delivery } from '../services/gateway/Deliveries';
import { Application } from './application';
import { choose } from './driveList';
import { INCOME, passTimeUntil } from './filing';
import { press as pressButton } from './press';
import { untilSaved, visitorWithReturn } from './storedReturn';
import { Wizard } from './Wizard';

const GATEWAY = '**/online/proxy.php';
/** Milliseconds from one question for receipts to the next, and those that the gateway is waited for, sending included. */
const ROUND = 10_000;
const PATIENCE = 63_000;
const PERHAPS_FILED = 'mogła już zostać złożona';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** What can become of a message to the gateway, or of its answer. */
const way = {
  free: (route: Route) => route.continue(),
  forbidden: (route: Route) => route.fulfill({ status: 403 }),
  overloaded: (route: Route) => route.fulfill({ body: 'Operation timed out after 30000 milliseconds' }),
  garbage: (route: Route) => route.fulfill({ body: '<html><body>Proxy</body></html>' }),
  empty: (route: Route) => route.fulfill({ body: '' }),
  broken: (route: Route) => route.fulfill({ status: 503 }),
  silent: async () => {},
  lost: async (route: Route) => {
    await route.fetch();
    await route.abort();
  },
};

/** Runs in the page: the reference of what was sent last is noted there. */
function knowsAnswer(): boolean {
  return Object.entries(localStorage).every(([key, value]) => !key.startsWith('temp.formDelivery.') || value.includes('refId'));
}

async function held(): Promise<(Delivery & { status: number })[]> {
  return (await fetch(`${application.address}gateway/_deliveries`)).json();
}

/** From the question that greets somebody with an unsent return to the page that sends it. */
async function goToSending(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await press(page);
  await page.getByLabel(INCOME).waitFor();
  await untilSaved(page);
}

/** The same after a reload. Who has typed what was stored before has nothing unsaved, and goes by the list. */
async function goBackToSending(page: Page, isTold: boolean): Promise<void> {
  if (isTold) await page.getByRole('button', { name: 'Rozumiem' }).click();
  const question = page.getByRole('button', { name: 'Tak', exact: true });
  // The start offers a copy, or drops it.
  const isOffered = await Promise.race([question.waitFor().then(() => true), untilSaved(page).then(() => false)]);
  if (isOffered) return goToSending(page);
  await page.goto(`${application.address}#/deklaracje`);
  await choose(page, /^PIT-37/, 'Modyfikuj');
  await page.waitForURL(/podsumowanie/);
  await press(page);
  await page.getByLabel(INCOME).waitFor();
}

test('whatever becomes of its messages, a return is filed once for each time that somebody says so, and gets its receipt', async () => {
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin));
  await page.getByRole('button', { name: 'Tak', exact: true }).waitFor();
  await page.clock.install();
  await goToSending(page);
  let filed = 0;
  let isSure = true;
  let income = 0;
  const send = async (trouble: keyof typeof way) => {
    // The gateway refuses an income of 1 zł once.
    await page.getByLabel(INCOME).fill(String(filed ? income : ++income));
    await page.route(GATEWAY, way[trouble], { times: 1 });
    await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).dblclick();
    if (isSure) return;
    await page.getByText(PERHAPS_FILED).waitFor();
    expect(await held()).toHaveLength(filed);
    await page.getByRole('button', { name: 'Wyślij jeszcze raz' }).click();
  };

  for (const [trouble, told, arrives] of [
    ['free', 'Błąd wysyłania e-Deklaracji. Błędny komunikat SOAP', 0],
    ['forbidden', 'Błąd wysyłania e-Deklaracji.', 0],
    ['garbage', PERHAPS_FILED, 0],
    ['broken', PERHAPS_FILED, 0],
    ['silent', PERHAPS_FILED, 0],
    ['lost', PERHAPS_FILED, 1],
    ['overloaded', 'Spróbuj ponownie za chwilę', 0],
  ] as const) {
    const request = page.waitForRequest(GATEWAY);
    await send(trouble);
    await request;
    if (trouble === 'silent') await page.clock.fastForward(PATIENCE);
    await page.getByText(told).waitFor();
    filed += arrives;
    isSure &&= told.startsWith('Błąd');
    expect(await held()).toHaveLength(filed);
    if (told === PERHAPS_FILED) await page.getByRole('button', { name: 'Rozumiem' }).click();

    await page.reload();
    // The page was left before it could say what had become of the last try.
    await goBackToSending(page, trouble === 'overloaded');
  }

  // The page is left when the answer is there and the return is not stored yet: that takes a moment, and the clock stands.
  const answer = page.waitForResponse(GATEWAY);
  await page.clock.pauseAt(Date.now() + PATIENCE * 10);
  await send('free');
  await (await answer).finished();
  await expect.poll(() => page.evaluate(knowsAnswer)).toBe(true);
  await page.clock.resume();
  await page.reload();
  // The declaration had arrived when its answer was lost, and this is that answer.
  expect(await held()).toHaveLength(filed);

  for (const trouble of ['lost', 'garbage', 'empty', 'broken', 'overloaded', 'silent'] as const) {
    const question = page.waitForRequest(GATEWAY);
    await page.route(GATEWAY, way[trouble], { times: 1 });
    await page.clock.fastForward(ROUND);
    await question;
    if (trouble === 'silent') await page.clock.fastForward(PATIENCE);
    if (trouble === 'broken') {
      // A page that is loaded anew while its request is being answered here may never come.
      await (await question).response();
      await page.reload();
    }
    expect(await page.getByRole('dialog').count()).toBe(0);
  }
  const receipt = page.getByRole('dialog', { name: 'Gratulacje!' });
  await passTimeUntil(receipt);
  const [delivery] = (await held()).slice(-1);
  expect(delivery).toMatchObject({ status: 200, test: false });

  // The receipt is kept with the return: nobody asks for it again.
  await page.reload();
  for (let round = 0; round < 3; round++) {
    await page.clock.fastForward(ROUND);
    await page.waitForTimeout(500);
  }
  expect(await page.getByRole('dialog').count()).toBe(0);
  expect((await held()).slice(-1)).toEqual([delivery]);

  // Each time that the page was left it stored its log, which goes along with problem reports.
  const logs = await page.evaluate(() => JSON.stringify(Object.entries(localStorage).filter(([key]) => key.startsWith('logs.'))));
  expect(logs).toContain('/online/proxy.php');
  expect(logs).not.toMatch(/90010112349|Łoś|Kwota/);
});

const press = (page: Page) => pressButton(page, 'Wyślij e-Deklarację');

test('who leaves the page in the middle of a sending is told that the return may have been filed', async () => {
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await press(page);
  await page.getByLabel(INCOME).fill('80000');
  await page.route(GATEWAY, way.silent, { times: 1 });
  const sent = page.waitForRequest(GATEWAY);
  await press(page);
  await sent;
  // What is on its way can't be changed meanwhile.
  await page.getByText('Wysyłanie e-Deklaracji').waitFor();
  await page.goBack();
  expect(page.url()).toMatch(/edeklaracja$/);
  await page.reload();
  await page.getByText(PERHAPS_FILED).waitFor();
});

test('two windows file a return once, and one of them tells of its receipt', async () => {
  const first = await application.open('', visitorWithReturn(new URL(application.address).origin, { PESEL: '85010112345' }));
  await first.getByRole('button', { name: 'Tak', exact: true }).click();
  await first.clock.install();
  await press(first);
  await first.getByLabel(INCOME).fill('60000');
  // The other one finds the return in the list, and leads it as far.
  const second = await first.context().newPage();
  await second.goto(`${application.address}#/deklaracje`);
  await second.getByText('PIT-37 Jan Łoś').click();
  await second.getByText('Wyślij e-Deklarację').click();
  await second.waitForURL(/podsumowanie/);
  await press(second);
  await second.getByLabel(INCOME).fill('60000');
  const before = (await held()).length;
  const refusal = second.getByText('jest właśnie wysyłana do urzędu').waitFor();
  const isOnItsWay = first.waitForRequest(GATEWAY);
  await first.route(GATEWAY, (route) => refusal.then(() => route.continue()), { times: 1 });
  await press(first);
  await isOnItsWay;
  await press(second);
  await refusal;
  await first.getByText('w drodze do urzędu').waitFor();
  await press(second);
  await second.getByText('została już wysłana w innym oknie').waitFor();
  expect(await held()).toHaveLength(before + 1);

  await second.close();
  const list = await first.context().newPage();
  await list.clock.install();
  await list.goto(`${application.address}#/deklaracje`);
  await list.getByText('przetwarzanie').waitFor();
  const windows = [first, list];
  const areInformed = async () =>
    (await Promise.all(windows.map((page) => page.getByText('wysłane poprawnie').count()))).every(Boolean);
  while (!(await areInformed())) {
    await Promise.all(windows.map((page) => page.clock.fastForward(ROUND)));
    await list.waitForTimeout(500);
  }
  const readDialogs = async () => (await Promise.all(windows.map((page) => page.getByRole('dialog').allTextContents()))).flat();
  await expect.poll(readDialogs).toEqual([expect.stringContaining('Gratulacje!')]);
});

test('a browser that sends a request again by itself, as it does when the line closes, files nothing twice', async () => {
  const page = await application.open('', visitorWithReturn(new URL(application.address).origin));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await press(page);
  await page.getByLabel(INCOME).fill('70000');
  const before = (await held()).length;
  // A line that was used before is taken for stale.
  await application.fail({ path: '/online/proxy.php', connection: 'lost', times: 2 });
  await press(page);
  await page.getByText('w drodze do urzędu').waitFor();
  const failures = await (await fetch(`${application.address}_failures`)).json();
  expect(failures).toMatchObject([{ times: 0 }]);
  expect(await held()).toHaveLength(before + 1);
});

test('who has filed without an answer, and files again with changes, reads where the first one is and how to correct it', async () => {
  const origin = new URL(application.address).origin;
  const page = await application.open('', visitorWithReturn(origin, { PESEL: '75010112346', dataUrodzenia: '1975-01-01' }));
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.clock.install();
  const send = async (income: string) => {
    await page.getByLabel(INCOME).fill(income);
    await press(page);
  };
  await press(page);
  await page.route(GATEWAY, way.lost, { times: 1 });
  await send('60000');
  await page.getByRole('button', { name: 'Rozumiem' }).click();
  await send('60001');
  await page.getByRole('button', { name: 'Wyślij jeszcze raz' }).click();
  // The list tells it, too, but below a window: what changes above its rows moves them.
  const refusal = page.getByRole('alertdialog', { name: 'Deklaracja jest już w urzędzie' });
  // The answer may come sooner than a busy machine looks.
  await page.getByText('w drodze do urzędu').or(refusal).first().waitFor();
  await passTimeUntil(refusal);
  await page.getByText(`Jan Łoś za ${CURRENT_YEAR} rok: urząd ma już taką deklarację`).waitFor();
  await refusal.getByText('znajdziesz w e-Urzędzie Skarbowym').waitFor();
  await refusal.getByRole('button', { name: 'Popraw wpisane dane' }).click();
  await page.getByText('korekta zeznania', { exact: true }).click();
  const wizard = new Wizard(page);
  await wizard.goTo('podsumowanie');
  await page.getByText('To jest korekta zeznania').waitFor();
  await press(page);
  await send('60000');
  await page.getByRole('grid').getByText('PIT-37 korekta Jan Łoś').waitFor();
  const receipt = page.getByRole('dialog', { name: 'Gratulacje!' });
  await passTimeUntil(receipt);
});
