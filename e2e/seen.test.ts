import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { StoredValue } from '#data/StoredValue';
import { BriskoDataTypes } from '#model/BriskoDataTypes';
import type { DBForm } from '#model/DBForm';
import { pitRecordTypes } from '#model/recordTypes';
import { DanePrzychody } from '#pit/DanePrzychody';
import { RecordTree } from '#util/RecordTree';
import { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { choose, listOf } from './driveList';
import { begin, button, documents, field, save } from './formsPages';
import { finishedReturn, savedReturns } from './storedReturn';
import { Wizard } from './Wizard';

let pit: Application;
let forms: Application;

beforeAll(async () => {
  BriskoDataTypes.init();
  Object.assign(RecordTree.DATA_TYPES, pitRecordTypes);
  [pit, forms] = await Promise.all([Application.start(), Application.start({ edition: 'forms' })]);
});

afterAll(() => Promise.all([pit, forms].map((application) => application?.stop())));

const income = (typ: string, members: Partial<DanePrzychody>) => Object.assign(new DanePrzychody(typ), members);
/** Each pays back or asks for something, and has pages that fill in what they show. */
const INCOMES: Record<string, DanePrzychody> = {
  'PIT-37': income('DPit11', { przychStosPracy: 60_000, kosztStosPracy: 3000, zalStosPracy: 9000 }),
  'PIT-36': income('DDzialalnoscGospodarcza', { przychDzialGosp: 60_000 }),
  'PIT-28': income('DNajemPIT28', { najem_85: 30_000 }),
  'PIT-38': income('DPit8C', { przychPIT8C_E: 30_000, kosztPIT8C_E: 1000 }),
};

const TAXPAYER = 'dane/podatnik';

/** A return whose taxpayer has left it at his own data, with a tax that is reckoned otherwise by now. */
function unfinished(title: string): DBForm {
  const form = finishedReturn(title, {}, INCOMES[title]);
  Object.assign(form.extraData!, { przekaz_opp: true, doZaplaty: 16_796, nadplata: 0 });
  if (title === 'PIT-36') Object.assign(form.extraData!.podatnikDane, { NIP: '1234563218', czyPESEL: 1 });
  Object.assign(form.settings, { unfinishedStep: TAXPAYER, shownSteps: `sposob-opodatkowania ${TAXPAYER}` });
  return form;
}

async function goThrough(page: Page): Promise<void> {
  const wizard = new Wizard(page);
  await page.waitForURL(/podatnik$/);
  while (!(await page.locator('.ReturnOutcome').isVisible())) {
    await wizard.next();
    await page.locator('.ReturnOutcome, .page-buttons-inline').first().waitFor();
    await wizard.untilDrawn();
  }
}

const close = (page: Page) => button(page, 'Zamknij').first().click();

test.each(Object.keys(INCOMES))('what the summary of a %s has shown is stored by whoever only looks at it', async (title) => {
  const localStorage = Object.entries(savedReturns([title], unfinished(title))).map(([name, value]) => ({ name, value }));
  const storageState = { cookies: [], origins: [{ origin: new URL(pit.address).origin, localStorage }] };
  const page = await pit.open('deklaracje', { storageState });
  await choose(page, title, 'Kontynuuj tworzenie');
  await goThrough(page);
  const shown = (await page.locator('.ReturnOutcome').innerText()).replace(/\D/g, '');
  await close(page);
  await listOf(page).getByText(title).waitFor();
  expect(await page.getByRole('alertdialog').allInnerTexts()).toEqual([]);
  const values = await page.evaluate(() => Object.entries(window.localStorage).filter(([key]) => key.startsWith('table.forms.')));
  const { extraData: dane } = StoredValue.read(values[0][1]) as DBForm;
  const balance = Math.abs(dane!.doZaplatyZwrotu());
  expect([values.length, dane!.opp, shown]).toEqual([
    1,
    expect.stringMatching(/^\d{10}$/),
    expect.stringContaining(String(balance)),
  ]);
});

test('who only goes through a client’s returns keeps nobody from saving them', async () => {
  const [client, office] = await Promise.all(
    ['kora@example.pl', 'biuro@example.pl'].map((mail) => DriveAccount.register(forms, mail)),
  );
  const { access_token } = await client.logIn();
  const ask = (path: string, fields: Record<string, string>) => client.ask(path, fields, access_token);
  await ask('profiles/add/', { data: JSON.stringify({ id: 'KORA', title: 'domyślny' }) });
  await ask('shares/add/', { data: JSON.stringify({ profile_id: 'KORA', user_mail: office.mail, permissions: 8 }) });
  for (const title of Object.keys(INCOMES)) {
    await ask('items/add/', {
      tableName: 'forms',
      profile_id: 'KORA',
      data: JSON.stringify(unfinished(title).serialize(true, true)),
    });
  }
  const [page, guest] = await Promise.all([client, office].map((who) => who.openDevice({}, 'moje-formularze?profileId=KORA')));
  const writes: string[] = [];
  guest.on('request', (request) => /items\/(add|update)/.test(request.url()) && writes.push(request.url()));
  for (const title of Object.keys(INCOMES)) {
    await documents(page).getByText(title).first().dblclick();
    await page.waitForURL(/podatnik$/);
    await documents(guest).getByText(title).first().dblclick();
    await goThrough(guest);
    await close(guest);
    await documents(guest).first().waitFor();
    expect([title, await guest.getByRole('alertdialog').allInnerTexts(), writes]).toEqual([title, [], []]);
    await new Wizard(page).fill('Nr domu', '77');
    await save(page);
    await close(page);
    await documents(page).first().waitFor();
  }
});

test('who presses "Zapisz" on the shared drive has stored the sums that he sees', async () => {
  const client = await DriveAccount.register(forms, 'iga@example.pl');
  const page = await client.openDevice({}, 'baza-formularzy');
  await page.getByPlaceholder('Znajdź formularz').fill('PCC-3');
  await begin(page, 'Łoś');
  await field(page, 'Sprzedaż opodatkowana stawką 2%: podstawa').fill('100000');
  await page.keyboard.press('Tab');
  await save(page);
  const { access_token } = await client.logIn();
  const readStored = async () =>
    (await client.ask('items/list/', { tableName: 'forms', headerOnly: 'false' }, access_token)).result.items[0];
  const stored = await readStored();
  // The sums are reckoned otherwise by now.
  const data = JSON.stringify(stored).replaceAll(':2000,', ':7,');
  expect(data).toContain('"p46":7');
  await client.ask('items/update/', { tableName: 'forms', data }, access_token);
  await page.goto(`${forms.address}#/moje-formularze`);
  await page.reload();
  await documents(page).first().dblclick();
  await page.waitForFunction(() => [...document.querySelectorAll('input')].some(({ value }) => /^2.?000/.test(value)));
  await save(page);
  expect(JSON.stringify(await readStored())).toContain('"p46":2000');
});
