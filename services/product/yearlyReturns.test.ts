import { expect, test } from 'vitest';
import { DBForm } from '#model/DBForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { checkStructure } from '../gateway/checkStructure';
import { checkPositionRules } from '../gateway/positionRules';
import { readXML, type XMLElement } from '../gateway/readXML';
import { computeReturn } from '../tax/computeReturn';
import { declareForm } from './declareForm';
import { writeDeclaration } from './writeDeclaration';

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

/** What the e-declaration of a return says, by the numbers of the official form, and each of its attachments. */
function declare(year: string, incomes: object[], sums: object, entered: object = {}): Record<string, string>[] {
  const dane = Object.assign(new DaneKreatora(year, 1, true), { przekaz_opp: false, ...entered });
  Object.assign(dane.podatnikDane, ANNA);
  Object.assign(dane.sumyPodatnik, sums);
  for (const income of incomes) dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(), income));
  computeReturn(dane);
  const declaration = readXML(writeDeclaration(declareForm(Object.assign(new DBForm(), { extraData: dane }))));
  expect(checkStructure(declaration)).toBeUndefined();
  const childrenOf = ({ children }: XMLElement, name: string) => children.find((child) => child.name === name)?.children ?? [];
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
  const right = { P_20: '10000.00', P_21: '6000.00', P_24: '10000.00', P_25: '6000.00', P_26: '4000.00', P_28: '0.00' };
  const result = { P_29: '4000', P_30: '19.00', P_31: '760.00', P_33: '760', P_49: '760.00' };
  const check = (positions: Record<string, string | undefined>) =>
    checkPositionRules(
      'PIT-38 (16)',
      Object.entries(positions).flatMap(([name, text]) => (text ? [{ name, text }] : [])),
    );
  expect(check({ ...right, ...result })).toBeUndefined();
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

test('shares, virtual currencies and a foreign dividend stand in the positions of PIT-38', () => {
  const sums = { ...DIVIDEND, kwota_pit38_straty_z_lat_ubieglych: 1000 };
  const organisation = { przekaz_opp: true, opp: '0000123456', opp_cel_szczegolowy: 'Azor', opp_zgoda: true };
  expect(declare('2023', GAINS, sums, organisation)).toEqual([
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

test('a loss on shares and a refund stand in place of an income and a payment', () => {
  const incomes = [{ typ: 'DPit8C', przychPIT8C_E: 1000, kosztPIT8C_E: 1500.5 }];
  const months = { kwota_pit38_zryczaltowany_dochodowy_marzec: 30 };
  const correction = { CelZlozenia: 2, rodzajKorekty: 1 };
  expect(declare('2021', incomes, { ...months, pit38ZaliczkiPrzekazanePlatnikowi: 120 }, correction)).toEqual([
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
