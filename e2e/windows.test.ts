import type { Page } from 'playwright-core';
import { afterAll, beforeAll, onTestFinished, test } from 'vitest';
import { MetaHeader } from '#data/MetaHeader';
import { StoredValue } from '#data/StoredValue';
import { DBForm } from '#model/DBForm';
import { RecordTree } from '#util/RecordTree';
import { Application } from './application';
import { DriveAccount } from './DriveAccount';
import { synchronise } from './driveList';
import { documents } from './formsPages';
import { type Place, ReturnPlay, type StoredReturn } from './ReturnPlay';
import { returnAt, savedReturns } from './storedReturn';

/** `PLAYS=100 SEED=7` plays longer, and other plays; `SLOW=6` on machines that take six times as long. */
const PLAYS = Number(process.env.PLAYS) || 1;
const SEED = Number(process.env.SEED) || 1;
const TITLE = 'PIT-37 Jan Łoś';

let pit: Application;
let forms: Application;

beforeAll(async () => {
  Object.assign(RecordTree.DATA_TYPES, { [DBForm.TYPE]: DBForm, 'com.kavel.data.MetaHeader': MetaHeader });
  [pit, forms] = await Promise.all([Application.start(), Application.start({ edition: 'forms' })]);
});

afterAll(() => Promise.all([pit, forms].map((application) => application?.stop())));

async function readStored(page: Page): Promise<StoredReturn[]> {
  const entries = await page.evaluate(() => Object.entries(localStorage).filter(([key]) => key.startsWith('table.forms.')));
  return entries.map(([key, value]) => {
    const { dataMod, title } = StoredValue.readHeader(value);
    return { id: key.split('.').at(-1)!, title: title!, date: String(dataMod), content: StoredValue.readContent(value) };
  });
}

/** The application has yet to draw an organisation for it, and to fill in the pages that come. */
function begun(): DBForm {
  const form = returnAt('dane/podatnik');
  Object.assign(form.extraData!, { przekaz_opp: true });
  return form;
}

const ownReturns = {
  list: '#/deklaracje',
  rows: (page: Page) => page.getByRole('grid').getByText(/^PIT/),
  enter: async (page: Page, row: any, timeout: number) => {
    await row.click({ timeout });
    await page.getByText(/^(Kontynuuj tworzenie|Modyfikuj)$/).click({ timeout });
  },
};

const PLACES: Record<string, (seed: number) => Promise<Place>> = {
  'in one browser': async () => ({
    ...ownReturns,
    address: pit.address,
    devices: [savedReturns([TITLE], begun())],
    readReturns: readStored,
    synchronise: async () => {},
  }),
  'on two devices': async (seed) => {
    const account = await DriveAccount.register(pit, `jan${seed}@example.pl`);
    const login = () => account.loginSettings();
    return {
      ...ownReturns,
      readReturns: () => account.readReturns(),
      address: pit.address,
      devices: [
        { ...(await login()), ...savedReturns([TITLE], begun()) },
        { ...(await login()), 'settings.DO_NOT_STORE_LOCAL_DATA': String(seed % 2 === 0) },
      ],
      synchronise: async (page) => {
        await page.goto(`${pit.address}#/deklaracje`);
        await synchronise(page);
      },
    };
  },
  'in a shared profile': async (seed) => {
    const people = await Promise.all(['ewa', 'ala'].map((name) => DriveAccount.register(forms, `${name}${seed}@example.pl`)));
    const [{ access_token: token }] = await Promise.all(people.map((person) => person.logIn()));
    const profile_id = `P${seed}`;
    const ask = (path: string, fields: Record<string, string>) => people[0].ask(path, fields, token);
    await ask('profiles/add/', { data: JSON.stringify({ id: profile_id, title: 'domyślny' }) });
    await ask('shares/add/', { data: JSON.stringify({ profile_id, user_mail: people[1].mail, permissions: 8 }) });
    const form = Object.assign(begun(), { title: TITLE });
    await ask('items/add/', { tableName: 'forms', profile_id, data: JSON.stringify(form.serialize(true, true)) });
    return {
      address: forms.address,
      list: `#/moje-formularze?profileId=${profile_id}`,
      devices: await Promise.all(people.map((person) => person.loginSettings())),
      rows: documents,
      enter: (_page, row, timeout) => row.dblclick({ timeout }),
      readReturns: async () => {
        const { result } = await ask('items/list/', { tableName: 'forms', headerOnly: 'false', loadDeleted: '1' });
        return result.items.map(({ dataMod, id, title, uuid, ...others }: any) => ({
          id: uuid ?? id,
          title,
          date: String(dataMod),
          content: JSON.stringify(others.extraData),
        }));
      },
      synchronise: async () => {},
    };
  },
};

const rows = Object.keys(PLACES).flatMap((name) => Array.from({ length: PLAYS }, (_, at) => [name, SEED + at] as const));

test.each(rows)(
  'whatever becomes of any window %s, what was typed is kept, and a look changes nothing (%i)',
  async (name, seed) => {
    const play = new ReturnPlay(await PLACES[name](seed), seed * 7919);
    onTestFinished(() => console.log(name, seed, play.moves.join(' ')));
    await play.run();
  },
  1_000_000,
);
