import { expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { CURRENT_YEAR, TAX_YEARS } from '#settings/taxYears';
import { DaneKreatora } from './DaneKreatora';
import { KreatorUtil } from './KreatorUtil';
import { Stale } from './Stale';

test('a limit is that of the tax year, a later year keeps the last one', () => {
  const found = [
    Stale.limitNiepelnosprawniDochod('2015'),
    Stale.limitNiepelnosprawniDochod('2017'),
    Stale.limitNiepelnosprawniDochod('2018'),
    Stale.limitZwolnieniaDo26rz('2018'),
    Stale.limitZwolnieniaDo26rz('2019'),
    Stale.limitDzialalnoscNierejestr('2018'),
    Stale.limitDzialalnoscNierejestr('2023'),
    Stale.limitIKZE('2014', true),
    Stale.limitIKZE('2020', true),
    Stale.limitIKZE('2022', true),
    Stale.opodatkowanieStawka1_PodajRok('2018'),
    Stale.opodatkowanieStawka1_PodajRok('2022'),
  ];
  expect(found).toEqual([9120, 10080, 12357.6, null, 35636.67, 1050, 2222.5, 4750.8, 6272.4, 10659.6, 18, 12]);
  expect(Stale.limitDzialalnoscNierejestr('2099')).toBe(Stale.limitDzialalnoscNierejestr(CURRENT_YEAR));
});

test.each([
  ['BG', '2016-2023'],
  ['CN', '2016-2023'],
  ['EE', '2016-2022'],
  ['PK', '2016-2021'],
  ['NO', '2016-2020'],
  ['GB', '2016-2019'],
  ['SI', '2016-2018'],
  ['BE', '2019-2020'],
  ['IN', ''],
  ['RU', ''],
  ['AE', ''],
  ['QA', ''],
])('wages from %s are exempt in %s', (country, expected) => {
  const years = TAX_YEARS.filter((year) => year <= Config.AKTUALNY_ROK && Stale.krajeMetoda(year).includes(country));
  expect(years.length ? `${years[0]}-${years.at(-1)}` : '').toBe(expected);
});

test.each([
  ['2020', 2, undefined, 112000],
  ['2021', 2, undefined, 56000],
  ['2021', 2, true, 112000],
  ['2021', 3, undefined, 112000],
  ['2021', 4, undefined, 112000],
])('income limit for one child in %s, settled in manner %i', (year, manner, married, limit) => {
  const dane = Object.assign(new DaneKreatora(year, 1, true), { _sposobOpodatowania: manner, dzieckoZMalzonkiemLimit: married });
  expect(Stale.limitPrzychodDziecko(dane)).toBe(limit);
});

test.each([
  ['2022', '2 maja 2023\u00a0r.', new Date(2023, 4, 2, 23), new Date(2023, 4, 3, 1)],
  ['2023', '30 kwietnia 2024\u00a0r.', new Date(2024, 3, 30, 23), new Date(2024, 4, 1, 1)],
])('the season of %s ends on a business day, %s', (year, told, inTime, late) => {
  expect(KreatorUtil.lastDayText(year)).toBe(told);
  const isOver = [inTime, late].map((time) => vi.setSystemTime(time) && KreatorUtil.czyKoniecWypelniania(year));
  expect(isOver).toEqual([false, true]);
});

test('the last day for the organisation ends a millisecond after midnight', () => {
  vi.setSystemTime(new Date(2024, 5, 1));
  expect(KreatorUtil.juz_maj('2023')).toBe(false);
  vi.setSystemTime(new Date(2024, 5, 1, 0, 0, 0, 1));
  expect(KreatorUtil.juz_maj('2023')).toBe(true);
});
