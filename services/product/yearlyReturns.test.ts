/*
 * Checks tax returns from entered incomes to the positions of the finished e-declaration, with
 * expected amounts worked out by hand. The helper declare fills a DaneKreatora, sends it as XML
 * through two routes of the product server and turns the resulting declaration into one record of
 * position numbers and texts for each form. Most tests compare those records. Two go round the
 * server: one hands position lists straight to the gateway's rules, the other computes and writes
 * each form in process for every tax year and runs both checkers on it.
 */
import { expect, test } from 'vitest';
import { XMLUtil } from '#data/XMLUtil';
import { DBForm } from '#model/DBForm';
import { checkDeclaration } from '#pit/checkDeclaration';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import type { IncomeForm } from '#pit/incomeKinds';
import { TAX_YEARS } from '#settings/taxYears';
import { checkStructure } from '../gateway/checkStructure';
import { checkPositionRules } from '../gateway/positionRules';
import { readXML, type XMLElement } from '../gateway/readXML';
import { computeReturn } from '../tax/computeReturn';
import { declareForm } from './declareForm';
import { productServer } from './productServer';
import { writeDeclaration } from './writeDeclaration';

/**
 * Laid over podatnikDane in every return built here, by declare and by the last test. A PESEL
 * opens with the birth date, here 900101 for 1990-01-01, so those two fields have to change
 * together.
 */
const ANNA = {
  pierwszeImie: 'Anna',
  nazwisko: 'Nowak',
  dataUrodzenia: '1990-01-01',
  PESEL: '90010112349',
  KodUrzedu: '1435',
  Wojewodztwo: 'mazowieckie',
  Powiat: 'Warszawa',
  Gmina: 'Warszawa',
  NrDomu: '5',
  Miejscowosc: 'Warszawa',
  KodPocztowy: '00-001',
};

async function post(path: string, fields: Record<string, string>): Promise<string> {
  const body = new FormData();
  for (const [name, value] of Object.entries(fields)) body.append(name, value);
  return (await productServer().request(path, { method: 'POST', body })).text();
}

/** What the e-declaration of a return says, by the numbers of the official form, and each of its attachments. */
async function declare(year: string, incomes: object[], sums: object, entered: object = {}): Promise<Record<string, string>[]> {
  // The entered fields are assigned last and so win: a test that passes przekaz_opp: true replaces
  // the false set here, and CelZlozenia: 2 turns the return into a correction although it was
  // constructed with purpose 1.
  const dane = Object.assign(new DaneKreatora(year, 1, true), { przekaz_opp: false, ...entered });
  Object.assign(dane.podatnikDane, ANNA);
  Object.assign(dane.sumyPodatnik, sums);
  for (const income of incomes) dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(), income));
  const xml = XMLUtil.printXML(XMLUtil.buildXML(dane.serializeToXML(), 'extraData'));
  // The inner request has to finish first, because its response text is the file that the outer
  // one uploads. What comes back from the second route is the declaration that the tests read.
  const declaration = readXML(await post('/print/edekxml', { file: await post('/zelvo/generate', { xml }) }));
  expect(checkStructure(declaration)).toBeUndefined();
  // A missing element counts as one without children, so a return without Zalaczniki yields a list
  // with the main form alone.
  const childrenOf = ({ children }: XMLElement, name: string) => children.find((child) => child.name === name)?.children ?? [];
  // The main form comes first and its attachments follow in document order, which is why tests
  // destructure [form] or [form, attachment]. P_20 becomes the key 20, and amounts stay text, so
  // '2200' and '2200.00' are different results.
  return [declaration, ...childrenOf(declaration, 'Zalaczniki')].map((form) =>
    Object.fromEntries(childrenOf(form, 'PozycjeSzczegolowe').map(({ name, text }) => [name.replace('P_', ''), text])),
  );
}

test.each([
  ['an income and a loss', { P_27: '1.00' }],
  ['no amount to pay', { P_49: undefined }],
  ['revenue without its costs', { P_21: undefined }],
  ['a base with grosze', { P_29: '4000.00' }],
  ['a minus', { P_28: '-1.00' }],
])('the gateway refuses a PIT-38 with %s', (_, change) => {
  // These positions agree with each other: 10,000 less 6,000 leaves 4,000, and 19% of that is 760.
  // Each case then spoils a single one of them.
  const right = { P_20: '10000.00', P_21: '6000.00', P_24: '10000.00', P_25: '6000.00', P_26: '4000.00', P_28: '0.00' };
  const result = { P_29: '4000', P_30: '19.00', P_31: '760.00', P_33: '760', P_49: '760.00' };
  // A position whose text is undefined is left out of the list, and that is how a case removes one
  // instead of changing it.
  const check = (positions: Record<string, string | undefined>) =>
    checkPositionRules(
      'PIT-38 (16)',
      Object.entries(positions).flatMap(([name, text]) => (text ? [{ name, text }] : [])),
    );
  // The unspoiled form has to pass first; otherwise a refusal below could come from something
  // other than the change.
  expect(check({ ...right, ...result })).toBeUndefined();
  // The change is spread last to override the good value, and the refusal has to name the changed
  // position, so being refused for another reason fails the test.
  expect(check({ ...right, ...result, ...change })).toContain(Object.keys(change)[0]);
});

const GAINS = [
  { typ: 'DPit8C', przychPIT8C_E: 52340.2, kosztPIT8C_E: 41200.75 },
  {
    typ: 'DZagranicznePIT38',
    pitzg_panstwo_kod: 'US',
    pitzg_podwojne_opodatkowanie: 2,
    przychPIT8C_F: 10000,
    kosztPIT8C_F: 6500,
    pitzg_podatek_pit38: 200,
  },
  { typ: 'DKryptowalutyPIT38', przychKrypto: 8000, kosztKrypto: 5500.49, kosztKryptoPoprzRok: 300 },
];
const DIVIDEND = { kwota_pit38_zryczaltowany_zagranica: 190, kwota_pit38_zagranica_30a_9: 150 };

test('shares, virtual currencies and a foreign dividend stand in the positions of PIT-38', async () => {
  // The old loss lowers the income from shares alone: 62,340.20 - 47,700.75 = 14,639.45, less
  // 1,000 is 13,639.45, and the base drops the grosze to 13,639. Tax of 2,591.41 less 200 paid
  // abroad gives 2,391. Virtual currencies keep their own base, 8,000 - 5,500.49 - 300 = 2,199.51,
  // rounded up to 2,200.
  const sums = { ...DIVIDEND, kwota_pit38_straty_z_lat_ubieglych: 1000 };
  const organisation = { przekaz_opp: true, opp: '0000123456', opp_cel_szczegolowy: 'Azor', opp_zgoda: true };
  expect(await declare('2023', GAINS, sums, organisation)).toEqual([
    {
      20: '52340.20',
      21: '41200.75',
      22: '10000.00',
      23: '6500.00',
      24: '62340.20',
      25: '47700.75',
      26: '14639.45',
      28: '1000.00',
      29: '13639',
      30: '19.00',
      // 13,639 at 19%
      31: '2591.41',
      32: '200.00',
      33: '2391',
      34: '8000.00',
      35: '5500.49',
      36: '300.00',
      37: '2199.51',
      39: '2200',
      40: '19.00',
      41: '418.00',
      43: '418',
      45: '190.00',
      46: '150.00',
      47: '40.00',
      // 2,391 + 418 + 40
      49: '2849.00',
      64: '0000123456',
      // 1.5% of 2,809, cut to ten grosze
      65: '42.1',
      66: 'Azor',
      67: '1',
      69: '1',
    },
    { 7: 'US', 29: '3500.00', 30: '200.00' },
  ]);
});

test('a loss on shares and a refund stand in place of an income and a payment', async () => {
  const incomes = [{ typ: 'DPit8C', przychPIT8C_E: 1000, kosztPIT8C_E: 1500.5 }];
  const months = { kwota_pit38_zryczaltowany_dochodowy_marzec: 30 };
  const correction = { CelZlozenia: 2, rodzajKorekty: 1 };
  // The whole record is compared, so positions 26 and 49 have to be absent: 1,000 - 1,500.50 fills
  // 27 with the loss of 500.50, and with no tax due the 120 already withheld returns in 50.
  expect(await declare('2021', incomes, { ...months, pit38ZaliczkiPrzekazanePlatnikowi: 120 }, correction)).toEqual([
    {
      7: '1',
      20: '1000.00',
      21: '1500.50',
      24: '1000.00',
      25: '1500.50',
      27: '500.50',
      29: '0',
      30: '19.00',
      31: '0.00',
      48: '120',
      50: '120.00',
      53: '30',
    },
  ]);
});

test('two rates of a business and a rent above its limit stand in the positions of PIT-28', async () => {
  // The rent is split at 100,000: that much bears 8.5% and the remaining 20,000 bears 12.5%, so
  // one income fills two columns.
  const incomes = [
    { typ: 'DDzialalnoscGospodarczaPIT28', dzial_12: 80000, dzial_85: 40000 },
    { typ: 'DNajemPIT28', najem_85: 120000 },
  ];
  // Half of the health contributions lowers the revenue of the business alone.
  const sums = { skladSpolKrajDzialGosp: 12000, skladZdrowKrajDzialGosp: 9000, ikze: 6000, wplaconyRyczalt_28: 22000 };
  const [form] = await declare('2023', incomes, sums);
  // The 18,000 of contributions and ikze is shared by exact proportions, not by the printed
  // percentages: 100,000 of 240,000 takes 7,500.00, while 41.67% would give 7,500.60. The health
  // half of 4,500 goes 1,500 to 3,000 over the business's 40,000 and 80,000. Tax of 21,712.50
  // becomes 21,713, and 22,000 paid leaves 287 over.
  expect(form).toEqual({
    ...{ 27: '40000.00', 29: '80000.00', 34: '120000.00', 45: '100000.00', 46: '20000.00', 47: '120000.00' },
    ...{ 53: '100000.00', 54: '40000.00', 56: '80000.00', 57: '20000.00', 62: '240000.00' },
    ...{ 77: '41.67', 78: '16.67', 80: '33.33', 81: '8.33' },
    ...{ 97: '12000.00', 98: '6000.00', 99: '222000.00', 101: '222000.00', 103: '18000.00', 104: '4500.00', 106: '4500.00' },
    ...{ 110: '7500.00', 111: '3000.00', 113: '6000.00', 114: '1500.00', 122: '1500.00', 124: '3000.00' },
    ...{ 133: '92500.00', 134: '35500.00', 136: '71000.00', 137: '18500.00', 143: '217500.00' },
    ...{ 174: '35500.00', 176: '71000.00', 182: '106500.00' },
    ...{ 198: '92500', 199: '35500', 201: '71000', 202: '18500' },
    ...{ 213: '7862.50', 214: '3017.50', 216: '8520.00', 217: '2312.50', 223: '21712.50' },
    ...{ 227: '21712.50', 229: '21712.50', 231: '21713', 234: '3', 235: '22000', 237: '287' },
  });
});

test('what the tax office found unrecorded bears its share of all deductions, and five times the rate', async () => {
  const incomes = [{ typ: 'DDzialalnoscGospodarczaPIT28', dzial_85: 80000, art17_85: 20000 }];
  // Shares are 80% and 20%, so the 10,000 splits into 8,000 and 2,000, and half of the health
  // contributions, 1,000, into 800 and 200. The bases are therefore 71,200 and 17,800.
  const [form] = await declare('2023', incomes, { skladSpolKrajDzialGosp: 10000, skladZdrowKrajDzialGosp: 2000 });
  expect(form).toMatchObject({
    ...{ 62: '80000.00', 66: '20000.00', 73: '20000.00', 78: '80.00', 89: '20.00', 99: '90000.00', 103: '10000.00' },
    ...{ 111: '8000.00', 119: '2000.00', 122: '800.00', 129: '200.00', 134: '71200.00', 142: '17800.00', 143: '89000.00' },
    // 8.5% and 42.5%
    ...{ 199: '71200', 207: '17800', 214: '6052.00', 222: '7565.00', 223: '13617.00', 236: '13617' },
  });
});

test('housing deductions stand in a PIT/D, divided between the returns', async () => {
  const housing = {
    budowlana: true,
    pitd_deklaracja: '1',
    wydatki_pitd_na_splate_odsetek: 3000,
    pitdKwotaWydatkowOdliczeniePrzychodPit28: 2000,
    kwota_pitd_odliczenia_z_tytulu_gromadzenia: 500,
    pitdOdliczenieWRokuPodatekPit28: 500,
  };
  const [form, attachment] = await declare('2023', [{ typ: 'DNajemPIT28', najem_85: 50000 }], {}, housing);
  // 48,000 at 8.5% is 4,080
  expect(form).toMatchObject({ 100: '2000.00', 101: '48000.00', 103: '2000.00', 229: '4080.00', 230: '500.00', 236: '3580' });
  // Of the 3,000 of interest 2,000 is deducted from revenue now and 1,000 remains for later, while
  // the 500 deducted from tax is used up. The same 2,000 and 500 have to stand in positions 100
  // and 230 of the main form.
  const onIncome = { 10: '3000.00', 11: '2000.00', 12: '1000.00' };
  const onTax = { 27: '500.00', 28: '0.00', 29: '500.00', 30: '500.00', 31: '0.00' };
  expect(attachment).toEqual({ ...onIncome, ...onTax });
});

const KRS = { przekaz_opp: true, opp: '0000123456' };
/**
 * No costs are entered, so the whole 60,000 is taxed: 12% is 7,200, less the reducing amount of
 * 3,600 leaves 3,600.
 */
const JOB = { typ: 'DPit11', przychStosPracy: 60_000 };

test.each<[what: string, year: string, income: object, positions: Record<number, string>, entered?: object]>([
  [
    // 2100.49 - 600.99 = 1499.50, in fractions of a złoty a little less
    'virtual currencies with half a złoty of income',
    '2023',
    { typ: 'DKryptowalutyPIT38', przychKrypto: 2100.49, kosztKrypto: 600.99 },
    { 37: '1499.50', 39: '1500', 40: '19.00', 41: '285.00', 49: '285.00' },
  ],
  ['income of art. 45', '2023', GAINS[0], { 63: '500.00' }, { przychodyArt45Ust3c: 500 }],
  ['shares in 2018', '2018', GAINS[0], { 37: '2116.00' }],
  ['a whole revenue', '2023', JOB, { 83: '60000.00', 138: '3600' }],
  // 1.5% of 3600
  ['an organisation in 2022', '2022', JOB, { 147: '0000123456', 148: '54.0' }, KRS],
])('%s stands in its positions', async (_, year, income, positions, entered) => {
  const [form] = await declare(year, [income], {}, entered);
  // Just the listed positions are compared, so a case stays valid whatever else its form contains.
  expect(form).toMatchObject(positions);
});

/** An income with tax for each form. */
const TAXED: Record<IncomeForm, object> = {
  PIT28: { typ: 'DNajemPIT28', najem_85: 50_000 },
  PIT36: { typ: 'DDzialalnoscGospodarcza', przychDzialGosp: 90_000 },
  PIT36L: { typ: 'DDzialalnoscGospodarczaLiniowy', przychDzialGosp: 90_000 },
  PIT37: JOB,
  PIT38: GAINS[0],
  PIT39: { typ: 'DZbycieNieruchomosci', przychPit39: 90_000 },
};

// The record TAXED is typed by IncomeForm, so a form added to that type without an income here
// doesn't compile.
test.each(TAX_YEARS)('every return of %s and its correction pass the checks of the application and of the gateway', (year) => {
  for (const [code, income] of Object.entries(TAXED)) {
    for (const purpose of [1, 2]) {
      // A new object for each form and purpose keeps incomes from piling up, which would activate
      // several forms at once and break the comparison with [code].
      const dane = Object.assign(new DaneKreatora(year, purpose, true), { przekaz_opp: false });
      Object.assign(dane.podatnikDane, ANNA);
      dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(), income));
      // Unlike declare, this works on the object in process, so the return has to be computed
      // before the active forms and the sum to pay are read from it.
      computeReturn(dane);
      expect(dane.arrAktywneDeklaracje).toEqual([code]);
      // A return without tax would leave the payment positions untested, so each income has to be
      // large enough to owe some.
      expect(dane.suma_do_zaplaty_zwrotu(true)).toBeGreaterThan(0);
      const declaration = writeDeclaration(declareForm(Object.assign(new DBForm(), { extraData: dane })));
      // The pattern allows a namespace prefix and attributes around CelZlozenia, but its text must
      // be exactly the purpose.
      expect(declaration).toMatch(new RegExp(`<[^>]*CelZlozenia[^>]*>${purpose}<`));
      expect(checkStructure(readXML(declaration)), code).toBeUndefined();
      expect(checkDeclaration(dane, declaration), code).toEqual([]);
    }
  }
});
