import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import { ANNA, JAN, ONE_JOB } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

/** Who claims a relief, with the papers in hand. The tax of 2023: 12% up to 120 000 zł, less 3600 zł. */
const papers: Record<string, Case> = {
  // Wages of 36 000 until she retired in June; then a mandate beside the pension, which her employer has put into the row for
  // seniors: 25 200 + 40 000 - 6903.20 - 5484 = 52 813. 12% less 3600 is 2738; paid 2712 + 1224.
  'a PIT-11 with pay before and beside a pension': {
    taxpayer: { PESEL: '62050512344', dataUrodzenia: '1962-05-05' },
    enter: async (wizard) => {
      await wizard.add(/^PIT-11/, async () => {
        await wizard.choose('1. z jednego stosunku pracy');
        await wizard.choose('Informacja o przychodach zwolnionych', 'Rodzaj przychodu zwolnionego');
        await wizard.fillAmounts({ 66: '40000', 67: '6903,20', 69: '2712', 95: '5484', 115: '36000', 122: '3100' });
        await wizard.choose('Ulga dla pracujących seniorów');
      });
      await wizard.addPension({ 36: '25200', 52: '2268', 57: '1224' });
      await wizard.goTo('ulgi');
      await wizard.fill('Zarobki wypłacone przed pierwszą emeryturą', '36000');
    },
    result: 'do zwrotu 1 198,00 zł',
  },
  // He was 65 in June and earned 56 000 after that: 40 000 - 3000 - 5484 = 31 516, 12% less 3600 is 182; paid 5600.
  'a PIT-11 of a man who works on without a pension, and was taxed all year': {
    taxpayer: { PESEL: '58060512342', dataUrodzenia: '1958-06-05' },
    enter: async (wizard) => {
      await wizard.addPit11({ 29: '96000', 30: '3000', 33: '5600', 95: '13161,60', 122: '7455' });
      await wizard.goTo('ulgi');
      await wizard.choose('Zwolnienie do 85', 'Ulga dla pracujących seniorów');
      await wizard.fill('Zarobki wypłacone po', '56000');
    },
    result: 'do zwrotu 5 418,00 zł',
  },
  // Only she earned less than 56 000, so the whole relief is hers. 126 435 + 48 774: 12% of a half less 3600 is 6912.60, twice
  // that less 1112.04 is 12 713; paid 13 000 + 2300.
  'a wedding in June, a child and one high salary': {
    enter: async (wizard) => {
      await wizard.choose('wspólnie z małżonkiem');
      await wizard.enterTaxpayer(JAN);
      await wizard.addPit11({ 29: '150000', 30: '3000', 33: '13000', 95: '20565', 122: '11649' });
      await wizard.next();
      await wizard.fillNames(ANNA);
      await wizard.next();
      await wizard.addPit11(ONE_JOB);
      await wizard.goTo('ulgi');
      await wizard.choose('Ulga z tytułu wychowania');
      await wizard.next();
      await wizard.addChildren('15230500015');
      await wizard.choose('Podatnik był w związku małżeńskim cały rok');
      await wizard.add('Edytuj dane dziecka', () => wizard.page.getByText('cały rok', { exact: true }).first().click());
    },
    result: 'do zwrotu 2 587,00 zł',
  },
  // 60 000 - 3000 - 8226 - 13 000 that 53 000 leave after the 40 000 of the year before - 2280 for a car, whoever went by it:
  // 33 494, 12% less 3600 is 419; paid 2300.
  'invoices for a house that was insulated for two years, and two disabled persons with one car': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addPit11(ONE_JOB);
      await wizard.goTo('ulgi');
      await wizard.choose('Ulga na termomodernizację', 'Wydatki na leki i cele rehabilitacyjne');
      await wizard.next();
      await wizard.press('Więcej');
      for (const who of ['Podatnik$', 'Osoba na utrzymaniu']) {
        await wizard.next();
        await wizard.choose(who);
        if (who !== 'Podatnik$') await wizard.fill(/^Dochód osoby/, '0');
        await wizard.choose('Odliczam wydatki na przewodników');
        await wizard.fill(/samochodu/, '2280');
      }
      await wizard.next();
      await wizard.fill(/wydatków poniesionych przez podatnika/, '20000');
      await wizard.fill(/w poprzednich latach/, '40000');
    },
    result: 'do zwrotu 1 881,00 zł',
  },
};

test.each(Object.entries(papers))('%s: the tax is that of the law', (_name, entered) => settle(application, entered));
