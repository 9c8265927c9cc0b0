import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { type Case, settle } from './settle';
import { type Amounts, ANNA, JAN, ONE_JOB, Wizard } from './Wizard';

const CHILDREN = ['15210112348', '17220212340', '19230312342'];

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

/** From the first step to the choice of reliefs. */
async function enterCouple(wizard: Wizard, his: Amounts, hers: Amounts): Promise<void> {
  await wizard.choose('wspólnie z małżonkiem');
  await wizard.next();
  await wizard.fillPerson(JAN);
  await wizard.next();
  await wizard.addPit11(his);
  await wizard.next();
  await wizard.fillNames(ANNA);
  await wizard.next();
  await wizard.addPit11(hers);
  await wizard.goTo('ulgi');
}

/** The tax of 2023: 12% up to 120 000 zł, 32% above, less 3600 zł. */
const cases: Record<string, Case> = {
  // Revenue 60 000 + 20 000 + 24 000, costs of several jobs 4500 at most, contributions 8226 + 2742: base 88 532.
  // 12% less 3600 is 7023.84, so 7024; paid in advance 2300 + 1200.
  'two jobs at a time and a pension': {
    taxpayer: {},
    enter: async (wizard) => {
      await wizard.addPit11({ 29: '60000', 30: '3000', 33: '2300', 95: '8226', 122: '4000' }, 2);
      await wizard.addPit11({ 29: '20000', 30: '3000', 33: '1200', 95: '2742', 122: '1500' }, 2);
      await wizard.addPension({ 36: '24000', 52: '2160', 57: '0' });
    },
    result: 'do zapłaty 3 524,00 zł',
  },
  // (150 000 - 3000 - 20 565) + (40 000 - 3000 - 5484) - 3000 given away = 154 951, half of it 77 476.
  // Twice (12% less 3600) is 11 394.24; less 1112.04 + 1112.04 + 2000.04 for the children 7170; paid 15 000 + 1000.
  'a couple with three children and donations': {
    enter: async (wizard) => {
      const his = { 29: '150000', 30: '3000', 33: '15000', 95: '20565', 122: '11000' };
      const hers = { 29: '40000', 30: '3000', 33: '1000', 95: '5484', 122: '3000' };
      await enterCouple(wizard, his, hers);
      await wizard.choose('Ulga z tytułu wychowania dzieci', 'Darowizny i oddana krew');
      await wizard.next();
      await wizard.addChildren(...CHILDREN);
      await wizard.next();
      await wizard.add('Dodaj dane darowizny', async () => {
        await wizard.choose('na cele pożytku publicznego');
        await wizard.fill(/przekazanej przez podatnika/, '2000');
        await wizard.fill(/przekazanej przez małżonka/, '1000');
        await wizard.fill('Nazwa', 'Fundacja Przykład');
      });
    },
    result: 'do zwrotu 8 830,00 zł',
  },
  // Each (60 000 - 3000 - 8226) = 48 774, below the limit of 56 000 for one child of parents who married in the year.
  // Twice (12% less 3600) is 4505.76; less 1112.04 for the child 3394; paid 2300 + 2300.
  'a couple with one child that married in the year': {
    enter: async (wizard) => {
      await enterCouple(wizard, ONE_JOB, ONE_JOB);
      await wizard.choose('Ulga z tytułu wychowania dzieci');
      await wizard.next();
      await wizard.addChildren(CHILDREN[0]);
      await wizard.choose('Podatnik był w związku małżeńskim cały rok');
    },
    result: 'do zwrotu 1 206,00 zł',
  },
  // 130 000 - 85 528 free = 44 472; less costs 3000 and the contributions on what is taxed, 17 823 - 11 725.89: base 35 375.
  // 12% less 3600 is 645; paid in advance 1000.
  'somebody under 26': {
    taxpayer: { PESEL: '99050512344', dataUrodzenia: '1999-05-05' },
    enter: async (wizard) => {
      await wizard.addPit11({ 36: '130000', 37: '3000', 40: '1000', 96: '17823', 97: '11725,89', 122: '10000' });
    },
    result: 'do zwrotu 355,00 zł',
  },
  // 100 000 - 3000 - 13 710 - 8000 paid into the account = 75 290, half of it 37 645.
  // Twice (12% less 3600) is 1834.80; less 1112.04 for the child 723; paid in advance 4500.
  'a lone parent who saves for retirement': {
    enter: async (wizard) => {
      await wizard.choose('dla osób samotnie wychowujących dzieci');
      await wizard.next();
      await wizard.fillPerson(ANNA);
      await wizard.next();
      await wizard.addPit11({ 29: '100000', 30: '3000', 33: '4500', 95: '13710', 122: '7000' });
      await wizard.goTo('ulgi');
      await wizard.choose('Ulga z tytułu wychowania dzieci', 'Wpłata na IKZE');
      await wizard.next();
      await wizard.addChildren(CHILDREN[0]);
      await wizard.next();
      await wizard.fill(/IKZE/, '8000');
    },
    result: 'do zwrotu 3 777,00 zł',
  },
  // 57 000 here and 41 500 in the Netherlands, less contributions 8226: base 90 274. The 30 000 from Germany only raise the
  // rate: (10 800 + 32% of 274) / 120 274 = 9.0524%. The Dutch tax is credited up to its share of the tax, and the relief for
  // those who work abroad brings the rest down to what the income here costs: 9.0524% of 48 774 is 4415; paid 2300.
  'jobs in Poland, Germany and the Netherlands': {
    taxpayer: {},
    enter: async (wizard) => {
      const abroad = (country: string, amounts: Record<string, string>) =>
        wizard.addOther('Zagraniczne', 'Przychody zagraniczne (PIT-36/PIT-36L)', async () => {
          await wizard.chooseCountry(country);
          await wizard.page.getByText('Należności ze stosunku pracy', { exact: true }).click();
          if (amounts.Przychód) await wizard.choose('2. z więcej niż jednego stosunku pracy');
          for (const [label, amount] of Object.entries(amounts)) await wizard.fill(label, amount);
        });
      await wizard.addPit11(ONE_JOB, 2);
      await abroad('Niemcy', { Dochód: '30000' });
      await abroad('Niderlandy (Holandia)', { Przychód: '43000', Koszt: '1500', 'Podatek zapłacony za granicą': '6000' });
    },
    result: 'do zapłaty 2 115,00 zł',
  },
};

test.each(Object.entries(cases))('the tax of %s is that of the law', (_name, entered) => settle(application, entered));

test('shares beside a salary are refused with a way out, and become a second return', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  const wizard = new Wizard(page);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  await wizard.press(/^PIT-8C/);
  await page.getByText(/należy dokończyć wypełnianie aktualnej deklaracji/).waitFor();
  await page.getByRole('button', { name: 'Rozumiem', exact: true }).click();
  await wizard.goTo('podsumowanie');
  await wizard.close(1);

  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.add(/^PIT-8C/, async () => {
    await wizard.fill('Wpisz kwotę przychodów z części D', '30000');
    await wizard.fill('Wpisz kwotę kosztów z części D', '10000');
  });
  await wizard.goTo('podsumowanie');
  await page.getByText('3 800,00 zł').first().waitFor();
  await wizard.close(2);
  await page.getByText('PIT-37 Jan Kowalski').waitFor();
  await page.getByText('PIT-38 Jan Kowalski').waitFor();
});
