import { expect, test, vi } from 'vitest';
import { CURRENT_YEAR } from '#settings/taxYears';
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

test('countries leave the exemption with progression year by year', () => {
  expect(Stale.krajeMetoda('2023')).toHaveLength(34);
  expect(Stale.krajeMetoda('2022')).toContain('ES');
  expect(Stale.krajeMetoda('2018')).toEqual(expect.arrayContaining(['SI', 'AT', 'GB', 'ES', 'DE']));
  expect(Stale.krajeMetoda('2019')).not.toContain('SI');
  // Belgium was among them for two years alone, Qatar and Saudi Arabia never.
  expect(['2018', '2019', '2020', '2021'].map((year) => Stale.krajeMetoda(year).includes('BE'))).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(Stale.krajeMetoda('2016')).not.toEqual(expect.arrayContaining(['QA']));
});

test.each([
  ['2020', 2, undefined, 112000],
  ['2021', 2, undefined, 56000],
  ['2021', 2, true, 112000],
  ['2021', 4, undefined, 112000],
])('income limit for one child in %s, settled in manner %i', (year, manner, married, limit) => {
  const dane = Object.assign(new DaneKreatora(year, 1, true), { _sposobOpodatowania: manner, dzieckoZMalzonkiemLimit: married });
  expect(Stale.limitPrzychodDziecko(dane)).toBe(limit);
});

test('the last day for the organisation ends a millisecond after midnight', () => {
  vi.setSystemTime(new Date(2024, 5, 1));
  expect(KreatorUtil.juz_maj('2023')).toBe(false);
  vi.setSystemTime(new Date(2024, 5, 1, 0, 0, 0, 1));
  expect(KreatorUtil.juz_maj('2023')).toBe(true);
});
