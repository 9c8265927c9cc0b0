import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import { ANNA, JAN, ONE_JOB, type Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

async function enterBusiness(wizard: Wizard, group: string, title: string, revenue: string): Promise<void> {
  await wizard.addOther(group, title, () => wizard.fill('Przychody z działalności', revenue));
  await wizard.giveNIP('7012345671');
}

/** The tax of 2023: 12% up to 120 000 zł, 32% above, less 3600 zł. */
const cases: Record<string, Case> = {
  // (150 000 - 50 000 - 16 000) + (60 000 - 3000 - 8226) = 132 774, half of it 66 387.
  // Twice (12% less 3600) is 8733; paid 12 * 400 + 2300.
  'a business and the job of a spouse': {
    enter: async (wizard) => {
      await wizard.choose('wspólnie z małżonkiem');
      await wizard.next();
      await wizard.fillPerson(JAN);
      await wizard.next();
      await wizard.addOther('Działalność, spółka, najem (PIT-36)', 'Działalność gospodarcza', async () => {
        await wizard.fill('Przychody z działalności', '150000');
        await wizard.fill('Koszty uzyskania', '50000');
      });
      await wizard.giveNIP('7012345671');
      await wizard.goTo('ubezpieczenie-spoleczne-podatnik');
      await wizard.fill(/Kwota zapłaconych składek/, '16000');
      await wizard.next();
      await wizard.choose('Zaliczki w formie uproszczonej');
      await wizard.fill('Styczeń', '400');
      await wizard.goTo('dane/malzonek');
      await wizard.fillNames(ANNA);
      await wizard.next();
      await wizard.addPit11(ONE_JOB);
    },
    result: 'do zapłaty 1 633,00 zł',
  },
  // 3% of 50 000, 8.5% of 20 000, 12% of 30 000; of the rent 8.5% of 100 000 and 12.5% of 20 000
  'a lump sum of three rates beside rent': {
    taxpayer: {},
    enter: async (wizard) => {
      const group = 'Działalność, spółka, najem (PIT-28: ryczałt)';
      await wizard.addOther(group, 'Działalność gospodarcza (ryczałt)', async () => {
        await wizard.fill(/^3%/, '50000');
        await wizard.fill(/^8,5%$/, '20000');
        await wizard.fill(/^12%/, '30000');
      });
      await wizard.giveNIP('7012345671');
      await wizard.addOther(group, 'Najem (ryczałt)', () => wizard.fill('Suma przychodów z najmu', '120000'));
    },
    result: 'do zapłaty 17 800,00 zł',
  },
  // (100 000 - 20 000 that nobody paid + 5000 not paid to others) * 12% less 3600; without the claim 105 000 * 12% less 3600
  'a business with unpaid claims and debts': {
    taxpayer: {},
    enter: async (wizard) => {
      await enterBusiness(wizard, 'Działalność, spółka, najem (PIT-36)', 'Działalność gospodarcza', '100000');
      await wizard.goTo('podatnik/pit-wz');
      await wizard.add('Dodaj wierzytelność', () => wizard.fill(/^Kwota$/, '20000'));
      await wizard.add('Dodaj dług', () => wizard.fill(/^Kwota$/, '5000'));
    },
    result: 'do zapłaty 6 600,00 zł',
    takeBack: {
      step: 'Informacja o wierzytelnościach i zobowiązaniach podatnika',
      change: async (wizard) => {
        await wizard.page.getByRole('button', { name: /^Usuń/ }).first().click();
        await wizard.page.getByRole('button', { name: 'Tak', exact: true }).click();
      },
      result: 'do zapłaty 9 000,00 zł',
    },
  },
  // (60 000 + 10 000) * 12% less 3600, and 5% of 100 000; without them 60 000 * 12% less 3600
  'a business with rights of intellectual property': {
    taxpayer: {},
    enter: async (wizard) => {
      await enterBusiness(wizard, 'Działalność, spółka, najem (PIT-36)', 'Działalność gospodarcza', '60000');
      await wizard.goTo('ulgi');
      await wizard.choose('Chcę odliczyć inne ulgi');
      await wizard.next();
      await wizard.choose('Dochód z praw własności intelektualnej');
      await wizard.next();
      await wizard.fill(/^Kwalifikowany dochód \(dochody\)/, '100000');
      await wizard.fill(/^Dochód z kwalifikowanych praw niepodlegający .* o której/, '10000');
    },
    result: 'do zapłaty 9 800,00 zł',
    takeBack: {
      step: 'Inne ulgi i odliczenia',
      change: (wizard) => wizard.choose('Dochód z praw własności intelektualnej'),
      result: 'do zapłaty 3 600,00 zł',
    },
  },
  // 19% of 100 000 - 30 000, and of the whole
  'a business at the linear rate with a past loss': {
    taxpayer: {},
    enter: async (wizard) => {
      const group = 'Działalność, spółka (PIT-36L: liniowy 19%)';
      await enterBusiness(wizard, group, 'Działalność gospodarcza (liniowy)', '100000');
      await wizard.goTo('ulgi');
      await wizard.choose('Straty z lat ubiegłych');
      await wizard.next();
      await wizard.fill('Kwota strat', '30000');
      await wizard.fill(/^Źródło/, 'działalność');
    },
    result: 'do zapłaty 13 300,00 zł',
    takeBack: {
      step: 'Dodaj ulgi i odliczenia',
      change: (wizard) => wizard.choose('Straty z lat ubiegłych'),
      result: 'do zapłaty 19 000,00 zł',
    },
  },
  // 19% of 30 000 - 10 000, and 19% of 5000 - 2000
  'shares and virtual currencies': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.add(/^PIT-8C/, async () => {
        await wizard.fill('Wpisz kwotę przychodów z części D', '30000');
        await wizard.fill('Wpisz kwotę kosztów z części D', '10000');
      });
      await wizard.addOther('Pozostałe przychody', 'Przychody z kryptowalut (PIT-38)', async () => {
        await wizard.fill('Przychód', '5000');
        await wizard.fill('Koszty uzyskania przychodu poniesione', '2000');
      });
    },
    result: 'do zapłaty 4 370,00 zł',
  },
  // 150 000 - 50 000 - 30 000 lost the year before - 16 000 of contributions = 54 000, at 19%
  'a business at the linear rate that made a loss the year before': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addOther('Działalność, spółka (PIT-36L: liniowy 19%)', 'Działalność gospodarcza (liniowy)', async () => {
        await wizard.fill('Przychody z działalności', '150000');
        await wizard.fill('Koszty uzyskania', '50000');
      });
      await wizard.giveNIP('7012345671');
      await wizard.goTo('ubezpieczenie-spoleczne-podatnik');
      await wizard.fill(/Kwota zapłaconych składek/, '16000');
      await wizard.goTo('ulgi');
      await wizard.choose('Straty z lat ubiegłych');
      await wizard.next();
      await wizard.fill('Kwota strat', '30000');
      await wizard.fill(/^Źródło dochodów/, 'działalność gospodarcza');
    },
    result: 'do zapłaty 10 260,00 zł',
  },
  // Sold for 500 000, bought for 300 000; 250 000 of it went into a flat: half of the income is exempt, 19% of 100 000.
  'a house sold and a flat bought for half of its price': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addOther('Pozostałe przychody', 'Zbycie nieruchomości (PIT-39)', async () => {
        await wizard.fill('Przychód', '500000');
        await wizard.fill('Koszt uzyskania', '300000');
      });
      await wizard.next();
      await wizard.fill(/Wydatki poniesione od dnia zbycia/, '250000');
    },
    result: 'do zapłaty 19 000,00 zł',
  },
};

test.each(Object.entries(cases))('the tax of %s is that of the law', (_name, entered) => settle(application, entered));
