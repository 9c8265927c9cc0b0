import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import { ONE_JOB, type Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

const addOther = (wizard: Wizard, title: string, fillIn: () => Promise<void>) =>
  wizard.addOther('Pozostałe przychody', title, fillIn);

/** What people hold in their hands, typed by the words on the screen. */
const cases: Record<string, Case> = {
  // Sold for 500 000 less 10 000 for the agent; bought for 305 000, a kitchen for 20 000: an income of 165 000.
  // 245 000, half of the revenue, repaid the loan for the new flat: 19% of 82 500.
  'the deeds of a flat that was bought five years before the sale': {
    taxpayer: {},
    enter: async (wizard) => {
      await addOther(wizard, 'Zbycie nieruchomości (PIT-39)', async () => {
        await wizard.page.getByText(/Kupione w 2017 roku albo wcześniej\? Nie wpisuj/).waitFor();
        await wizard.fill(/^Przychód/, '490000');
        await wizard.fill(/^Koszt uzyskania/, '325000');
      });
      await wizard.next();
      await wizard.fill(/Wydatki poniesione od dnia zbycia/, '245000');
    },
    result: 'do zapłaty 15 675,00 zł',
  },
  // 20 000 - 5200 = 14 800, less the 4000 lost the year before
  'a contract by which shares were sold, and the loss in the last PIT-38': {
    taxpayer: {},
    enter: async (wizard) => {
      await addOther(wizard, 'Przychody kapitałowe ze sprzedaży udziałów (PIT-38)', async () => {
        await wizard.fill(/^Wpisz przychody/, '20000');
        await wizard.fill(/^Wpisz koszty/, '5200');
      });
      await wizard.goTo('pit-38-obliczenie-zobowiazania-podatnika');
      await wizard.fill('Kwota strat z lat ubiegłych', '4000');
    },
    result: 'do zapłaty 2 052,00 zł',
  },
  // 19% of 4000 is 760, of which the treaty lets the other country take 600.
  'a note on dividends from abroad': {
    taxpayer: {},
    enter: (wizard) =>
      wizard.addOther('Zagraniczne', 'Przychody zagraniczne (PIT-38)', async () => {
        await wizard.fill(/19% dywidend/, '760');
        await wizard.fill(/^Podatek potrącony za granicą/, '600');
      }),
    result: 'do zapłaty 160,00 zł',
  },
  // 5% of 180 000: the business has no other revenue.
  'the register of a program whose author sells nothing else': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addOther('Działalność, spółka, najem (PIT-36)', 'Działalność gospodarcza', async () => {
        await wizard.page.getByText('Bez IP Box (5%): podasz go dalej').waitFor();
        await wizard.fill('Nazwa firmy', 'Programy');
      });
      await wizard.giveNIP('7012345671');
      await wizard.goTo('ulgi');
      await wizard.choose('Chcę odliczyć inne ulgi');
      await wizard.next();
      await wizard.choose('Dochód z praw własności intelektualnej');
      await wizard.next();
      await wizard.fill(/^Przychody z kwalifikowanych praw/, '200000');
      await wizard.fill(/^Koszty uzyskania przychodu związane/, '20000');
      await wizard.fill(/^Kwalifikowany dochód \(dochody\)/, '180000');
    },
    result: 'do zapłaty 9 000,00 zł',
  },
  'a PIT-11, beside a PIT-8C without amounts and a page on currencies that was saved empty': {
    taxpayer: {},
    enter: async (wizard) => {
      await addOther(wizard, 'Przychody z kryptowalut (PIT-38)', () => wizard.fill('Przychód', '0'));
      await wizard.add(/^PIT-8C/, () => wizard.fill(/^Nazwa składającego/, 'Biuro Przykład'));
      await wizard.addPit11(ONE_JOB);
    },
    result: 'do zwrotu 47,00 zł',
  },
};

test.each(Object.entries(cases))('who holds %s pays the tax of the law', (_name, entered) => settle(application, entered));
