import { afterAll, beforeAll, describe, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import type { Wizard } from './Wizard';

const ON_SCALE = 'Działalność, spółka, najem (PIT-36)';
const LUMP_SUM = 'Działalność, spółka, najem (PIT-28: ryczałt)';
const NIP = '7012345671';

async function enterLedger(wizard: Wizard): Promise<void> {
  await wizard.addOther(ON_SCALE, 'Działalność gospodarcza', async () => {
    await wizard.fill('NIP podatnika', NIP);
    await wizard.fill('Przychody z działalności', '100000');
    await wizard.fill('Koszty uzyskania', '40000');
  });
  // He is told that he is known by it now.
  await wizard.press(/^Rozumiem$/);
}

async function enterMonths(wizard: Wizard, amount: string): Promise<void> {
  for (const month of ['Styczeń', 'Luty', 'Marzec', 'Kwiecień', 'Maj', 'Czerwiec'])
    await wizard.fill(new RegExp(`^${month}`), amount);
}

/** What people have in their hands, and the tax by hand. */
const papers: Record<'2021' | '2023', Record<string, Case>> = {
  2023: {
    // 60 000 * 12% less 3600; paid were 300 and 4 * 200
    'a ledger, and the list of advances after a look at what comes next': {
      taxpayer: {},
      enter: async (wizard) => {
        await enterLedger(wizard);
        await wizard.goTo('zaplacone-zaliczki-podatnik');
        await wizard.next('Cofnij');
        await enterMonths(wizard, '200');
        await wizard.next();
        await wizard.fill('Styczeń', '0');
        await wizard.next('Cofnij');
        await wizard.fill('Luty', '300');
      },
      result: 'do zapłaty 2 500,00 zł',
    },
    // 50 000 * 12% less 3600; nothing was paid
    "the office's decision on norms, whose advances were never paid": {
      taxpayer: {},
      enter: async (wizard) => {
        await wizard.addOther(ON_SCALE, 'Działy specjalne prod. rolnej', async () => {
          await wizard.choose('Prowadzę dział specjalny');
          await wizard.fill('Przychody ze specjalnej', '50000');
        });
        // He is not registered for VAT.
        await wizard.press(/^Nie$/);
        await wizard.goTo('nalezne-zaliczki-podatnik');
        await wizard.fill(/za cały rok/, '2400');
        await wizard.next();
        await wizard.fill(/^Grudzień/, '0');
      },
      result: 'do zapłaty 2 400,00 zł',
    },
  },
  2021: {
    // 60 000 - 10 000 at 17% less 525.12 is 7974.88; of the health contributions 7.75 / 9 count: 3875
    'a ledger and the confirmations of contributions': {
      taxpayer: {},
      enter: async (wizard) => {
        await enterLedger(wizard);
        await wizard.goTo('ubezpieczenie-spoleczne-podatnik');
        await wizard.fill(/^Suma składek \(o ile/, '10000');
        await wizard.fill(/^Suma składek \(faktycznie/, '4500');
      },
      result: 'do zapłaty 4 100,00 zł',
    },
    // Of the limit of 100 000 for both, the spouse has used 40 000: 8.5% of 60 000 and 12.5% of 20 000; paid were 6 * 500
    'bank statements of a rent beside what the spouse has declared': {
      taxpayer: {},
      enter: async (wizard) => {
        await wizard.addOther(LUMP_SUM, 'Najem (ryczałt)', async () => {
          await wizard.fill('Suma przychodów z najmu', '80000');
          await wizard.choose('Małżonek wypełnił PIT-28');
          await wizard.fill(/^Wpisz sumę przychodów małżonka/, '40000');
        });
        await wizard.goTo('kwoty-ryczaltu');
        await enterMonths(wizard, '500');
      },
      result: 'do zapłaty 4 600,00 zł',
    },
  },
};

describe.each(Object.entries(papers))('in %s', (year, cases) => {
  let application: Application;

  beforeAll(async () => {
    application = await Application.start({ year: year as keyof typeof papers });
  });

  afterAll(() => application?.stop());

  test.each(Object.entries(cases))('%s lead to the tax of the law', (_name, entered) => settle(application, entered));
});
