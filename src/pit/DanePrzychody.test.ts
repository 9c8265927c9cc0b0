import { expect, test } from 'vitest';
import { DanePrzychody } from './DanePrzychody';

const income = (typ: string | null, members: Partial<DanePrzychody> = {}) => Object.assign(new DanePrzychody(typ), members);

test.each([
  [income(''), 'PIT-11', 'PIT-11'],
  [income('DNajem', { nazwa: 'Kawalerka', rodzaj_dzialalnosci: 'najem' }), 'Najem - Kawalerka', 'Najem'],
  [income('DNajem', { rodzaj_dzialalnosci: 'biuro' }), 'Najem - biuro', 'Najem'],
  [income('DUbezpieczenieSpolZdr', { nazwa: 'ZUS' }), ' - ZUS', ''],
])('title of an entry: %#', (entry, title, short) => {
  expect([entry.getTitle(), entry.getTitle(true)]).toEqual([title, short]);
});

test('income of older foreign entries moves to where it is kept now', () => {
  const capital = income('DZagranicznePIT38', { pitzg_dochod_pit38: 1500 });
  expect(capital.przychPIT8C_F).toBe(1500);
  expect(income('DZagranicznePIT38', { pitzg_dochod_pit38: 1500, kosztPIT8C_F: 10 }).przychPIT8C_F).toBe(0);
  const employment = income('DZagranicznePIT36', { przychPITZG: 700, kosztPITZG: 50 });
  expect(employment.serialize()).toMatchObject({ przychPITZG: 0, kosztPITZG: 0 });
  expect(employment).toMatchObject({ przychStosPracy: 700, kosztStosPracy: 50 });
  expect(income('DNajem', { przychPITZG: 700 }).przychPITZG).toBe(700);
});

test('derived amounts are rounded to grosze and never negative', () => {
  const sale = (przychod: number, koszt: number, amortyzacja: number) =>
    income('DZagranicznePIT39', {
      pitzg_pit39_przychod: przychod,
      pitzg_pit39_koszt: koszt,
      pitzg_pit39_amortyzacja: amortyzacja,
    }).pitzg_dochod_pit39;
  expect([sale(1000, 1200, 100), sale(1000.005, 0, 0)]).toEqual([0, 1000.01]);
  expect(income('DPit11', { przychStosPracyDo26RokuLimit: 50000.555, przychDzialGospLimit: -100 }).sumLimit85528).toBe(50000.56);
});

test('a new entry as it is stored and sent', () => {
  const entry = income('DPit11');
  const stored = entry.serialize();
  expect(stored).toMatchObject({ przychStosPracy: 0, pitzg_dochod_pit39: 0, wersja_pit8c: '2', view: '1', num: 1 });
  for (const name of ['nip', 'dzial_3', 'pitzg_panstwo_kod']) expect(stored).not.toHaveProperty(name);
  const sent = entry.serializeToXML();
  expect(sent).toMatchObject({ nip: '', rolRozmiar: { '@type': 'int', '#text': 0 } });
  for (const name of ['num', 'daneOCR', 'errorFields', 'warningFields']) expect(sent).not.toHaveProperty(name);
});

test('a merge clears only the revenues that the data lack', () => {
  const entry = income('DPit11', { przychStosPracy: 5, kosztDzialGosp: 6, przychArt20_1: 7 });
  entry.deserializeFromServer({ rolRozmiar: '12', przychArt20_1: 8 });
  expect(entry).toMatchObject({ przychStosPracy: undefined, kosztDzialGosp: 6, przychArt20_1: 8, rolRozmiar: 12 });
  entry.zerujPola('przychStosPracy', 'kosztDzialGosp');
  expect(entry).toMatchObject({ przychStosPracy: 0, kosztDzialGosp: 6 });
});
