import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import { ONE_JOB, type Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

const addForeign = (wizard: Wizard, title: string, fillIn: () => Promise<void>) => wizard.addOther('Zagraniczne', title, fillIn);
const WAGES = 'Przychody zagraniczne (PIT-36/PIT-36L)';

/** What people hold who have earned something abroad. The tax of 2023: 12% up to 120 000 zł, 32% above, less 3600 zł. */
const papers: Record<string, Case> = {
  // 19% of 150 000 - 50 000: wages from there would be exempt.
  'the report of a broker in Cyprus': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, 'Przychody zagraniczne (PIT-38)', async () => {
        await wizard.chooseCountry('Cypr');
        await wizard.fill('Przychód', '150000');
        await wizard.fill('Koszt', '50000');
      }),
    result: 'do zapłaty 19 000,00 zł',
  },
  // 12% of 60 000 less 3600, and 600 were paid in advance.
  'the notice of a French pension': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, WAGES, async () => {
        await wizard.chooseCountry('Francja');
        await wizard.choose('Inne źródła');
        await wizard.fill('Przychód', '60000');
        await wizard.fill(/^Zaliczki, które sam/, '600');
      }),
    result: 'do zapłaty 3 000,00 zł',
  },
  // The same; the bank has withheld 3000.
  'a PIT-11 of the bank that pays out a French pension': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.press(/^PIT-11/);
      await wizard.choose('nic nie zostało zaznaczone');
      await wizard.fillAmounts({ 50: '60000', 53: '3000', 122: '5400' });
      await wizard.chooseCountry('Francja');
      await wizard.page.getByRole('dialog').getByRole('button', { name: 'Zapisz', exact: true }).click();
      // There are no social contributions on a pension.
      await wizard.press('Idę dalej');
      await wizard.page.waitForURL(/podsumowanie$/);
    },
    result: 'do zapłaty 600,00 zł',
  },
  // 57 000 less contributions of 8226 are taxed, 100 000 raise the rate: (10 800 + 32% of 28 774) / 148 774 = 13.4484%.
  // 2300 were withheld.
  'a PIT-11 with exempt income for work in Bulgaria': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addPit11(ONE_JOB);
      await addForeign(wizard, WAGES, async () => {
        await wizard.chooseCountry('Bułgaria');
        await wizard.choose('Należności ze stosunku pracy');
        await wizard.fill('Dochód', '100000');
      });
    },
    result: 'do zapłaty 4 259,00 zł',
  },
  // 12% of 123 000 - 3000 less 3600, of which 10 000 were paid month by month
  'payslips of an American firm for work at home': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, 'Przychody z zagranicznej pracy zdalnej (PIT-36)', async () => {
        await wizard.choose('1. z jednego stosunku pracy');
        await wizard.fill('Przychód', '123000');
        await wizard.fill('Koszty uzyskania', '3000');
        await wizard.fill(/^Zaliczki, które sam/, '10000');
      }),
    result: 'do zapłaty 800,00 zł',
  },
  // 12% of 100 000 - 20 000 less 3600, of which 5500 were paid.
  'a mandate of an American firm for work at home': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, 'Przychody z zagranicznej pracy zdalnej (PIT-36)', async () => {
        await wizard.choose('Należności z tytułu umowy zlecenia$');
        // The revenue of a job stands open above it.
        await wizard.page.getByRole('textbox', { name: 'Przychód', exact: true }).last().fill('100000');
        await wizard.fill(/zwykle 20%/, '20000');
        await wizard.fill(/^Zaliczki, które sam/, '5500');
      }),
    result: 'do zapłaty 500,00 zł',
  },
  // His PIT-11 has 80 000 and costs of 3000; half of both is entered apart, as tax was paid there. 77 000 - 10 968 are taxed with
  // 4323.84, of which half may be deducted: 2161.92. As if exempt, the rest would cost 1802.82: the relief takes 359.10. Paid 3000.
  'a PIT-11 that contains the pay for half a year in the Netherlands': {
    taxpayer: {},
    enter: async (wizard) => {
      await addForeign(wizard, WAGES, async () => {
        await wizard.chooseCountry('Holandia', 'Niderlandy (Holandia)');
        await wizard.choose('Należności ze stosunku pracy');
        await wizard.page.getByText(/które PIT-11 ma w kolumnie „Przychód”, odejmij tam/).waitFor();
        await wizard.choose('1. z jednego stosunku pracy');
        await wizard.fill('Przychód', '40000');
        await wizard.fill(/^Koszt /, '1500');
        await wizard.fill(/^Podatek zapłacony za granicą \(bez tego, co zwrócił/, '3500');
      });
      await wizard.addPit11({ 29: '40000', 30: '1500', 33: '3000', 95: '10968', 122: '5000' });
    },
    result: 'do zwrotu 1 197,00 zł',
  },
  // 19% of 50 000 - 42 000 is 1520. The treaty's 15% are for the dividends: 380 less 300.
  'the yearly report of an American broker': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, 'Przychody zagraniczne (PIT-38)', async () => {
        await wizard.fill(/19% dywidend/, '380');
        await wizard.fill(/^Podatek potrącony za granicą/, '300');
        await wizard.chooseCountry('USA', 'Stany Zjednoczone Ameryki');
        await wizard.page.getByText(/zostaw 19%/).waitFor();
        await wizard.fill('Przychód', '50000');
        await wizard.fill('Koszt', '42000');
        await wizard.fill(/^Podatek$/, '0');
      }),
    result: 'do zapłaty 1 600,00 zł',
  },
  // 19% of 488 000 - 400 000 is 16 720, of which 9000 were paid there.
  'the deeds of a flat in Spain': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, 'Przychody zagraniczne (PIT-39)', async () => {
        await wizard.chooseCountry('Hiszpania');
        await wizard.choose('Metoda proporcjonalnego odliczenia');
        await wizard.fill(/^Przychody z odpłatnego zbycia/, '488000');
        await wizard.fill(/^Koszty odpłatnego zbycia/, '400000');
        await wizard.fill('Podatek zapłacony za granicą', '9000');
      }),
    result: 'do zapłaty 7 720,00 zł',
  },
  // 12% of 45 000 - 750 less 3600 is 1710. 1000 were paid there, and the relief for those who work abroad takes the rest.
  'payslips for three months in London': {
    taxpayer: {},
    enter: (wizard) =>
      addForeign(wizard, WAGES, async () => {
        await wizard.chooseCountry('Anglia', 'Wielka Brytania');
        await wizard.choose('Należności ze stosunku pracy');
        await wizard.choose('1. z jednego stosunku pracy');
        await wizard.fill('Przychód', '45000');
        await wizard.fill(/^Koszt /, '750');
        await wizard.fill('Podatek zapłacony za granicą', '1000');
      }),
    result: 'do zapłaty 0',
  },
};

test.each(Object.entries(papers))('%s leads to the tax of the law', (_name, paper) => settle(application, paper));
