import { expect, test } from 'vitest';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, GroupRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { openPage } from '../testing/openPage';
import { allowanceOf, computeSalary } from './allowances/salary';
import { copyright } from './DInneAutorskie';
import { partnership } from './DSpolka';
import { foreignIncome } from './DZagraniczne36';
import { foreignCapital } from './DZagraniczne38';
import { foreignRealEstate } from './DZagraniczne39';

test('the share in a partnership is found from what was typed last, at home and abroad', () => {
  const page = openPage(partnership, { typ: 'DSpolka' });
  page.enter({ _whichCompany: 2, pitzg_panstwo_kod: 'NL', przychody_spolka: 100_000, udzialy: 50, koszty_spolka: 20_000 });
  expect(page.data).toMatchObject({ przychDzialGosp: 50_000, kosztDzialGosp: 10_000, pitzg_dochod_9_pozarolnicza: 40_000 });
  page.enter({ kosztDzialGosp: 15_000 });
  expect(page.data).toMatchObject({ dochod_strata_spolka: 80_000, dochod_strata: 35_000 });
  const ofOwnPart = openPage(partnership, { typ: 'DSpolka' });
  ofOwnPart.enter({ przychDzialGosp: 50_000, kosztDzialGosp: 10_000, udzialy: 50 });
  expect(ofOwnPart.data.dochod_strata).toBe(40_000);
  page.enter({ udzialy: 100.5 });
  expect(page.next()).toEqual([expect.stringMatching(/^Udział musi być większy/)]);
});

test('income abroad is taxed by one method: what was typed for the other is not saved', () => {
  const page = openPage(foreignIncome, { typ: 'DZagranicznePIT36' });
  page.enter({ pitzg_panstwo_kod: 'NL', przychStosPracy: 10_000, kosztStosPracy: 5_000 });
  expect(page.next()).toEqual(['Wybierz koszty uzyskania przychodu']);
  page.enter({ stosunek_pracy: '1' });
  expect(page.data.pitzg_dochod_9_praca).toBe(7_000);
  expect(foreignIncome.remarks!(page.page)).toEqual([]);
  page.enter({ kosztStosPracy: 0 });
  expect(foreignIncome.remarks!(page.page)).toHaveLength(1);
  page.enter({ pitzg_panstwo_kod: 'DE', pitzg_dochod_8_praca: 9_000 });
  expect(page.data).toMatchObject({ pitzg_podwojne_opodatkowanie: 1, przychStosPracy: 10_000 });
  expect(page.next()).toEqual([]);
  expect(page.data).toMatchObject({ przychStosPracy: 0, pitzg_dochod_9_praca: 0, pitzg_dochod_8_praca: 9_000 });
});

test.each([
  ['2023', 'DE', { pitzg_dochod_8_praca: 97_000 }, 'NL', 'przychStosPracy'],
  ['2022', 'NL', { stosunek_pracy: '1', przychStosPracyDo26Roku: 30_000 }, 'DE', 'pitzg_dochod_8_praca'],
  ['2023', 'DE', { pitzg_dochod_8_pozarolnicza: 7000 }, 'NL', undefined],
  ['2019', 'NL', { przychDzialGosp: 9000, kosztDzialGosp: 2000 }, 'DE', 'pitzg_przychod_8_pozarolnicza'],
  ['2021', 'NL', { przychPrawaAutorArt22: 5000, kosztPrawaAutorArt22: 2500 }, 'DE', 'pitzg_dochod_8_autorskie'],
])(
  'in %s the amounts of an income for %s, %j, are named before those for %s take their place',
  (Rok, from, entered, to, field) => {
    const page = openPage(foreignIncome, { typ: 'DZagranicznePIT36' }, { Rok });
    page.enter({ pitzg_panstwo_kod: from, ...entered });
    const findAsked = () => foreignIncome.remarks!(page.page).find(({ id }) => id === 'other method');
    expect(findAsked()).toBeUndefined();
    page.enter({ pitzg_panstwo_kod: to });
    expect(findAsked()).toMatchObject({ field });
    // Whoever only tries the other method has them again.
    page.enter({ pitzg_panstwo_kod: from });
    expect([findAsked(), page.data]).toMatchObject([undefined, entered]);
  },
);

test.each([
  ['2022', 10_000],
  ['2023', 0],
])('of a flat let abroad the scale taxes in %s an income of %d; what was entered stays', (Rok, income) => {
  const page = openPage(foreignIncome, { typ: 'DZagranicznePIT36' }, { Rok });
  page.enter({ pitzg_panstwo_kod: 'NL', przychNajem: 15_000, kosztNajem: 5_000 });
  expect(page.next()).toEqual([]);
  expect(page.data).toMatchObject({ przychNajem: 15_000, kosztNajem: 5_000, pitzg_dochod_9_najem: income });
});

const [EXEMPT, DEDUCTED] = [1, 2];

/** Opens the group of an income, as a person does. */
function openGroup({ page }: { page: ContentContext<DanePrzychody> }, label: string): void {
  const rows = (foreignIncome.rows as ContentRow<DanePrzychody>[]).flatMap((row) => ('block' in row ? row.block : [row]));
  const group = rows.find((row): row is GroupRow<DanePrzychody> => 'group' in row && String(row.group).startsWith(label));
  group!.toggle!(page, false);
}

test.each([
  ['FR', 'Należności', EXEMPT],
  ['FR', 'Inne źródła', DEDUCTED],
  ['FR', 'Prawa autorskie', DEDUCTED],
  ['NL', 'Należności', DEDUCTED],
  ['DE', 'Inne źródła', EXEMPT],
])('%s sets the method for what was earned there: %s', (pitzg_panstwo_kod, group, method) => {
  const page = openPage(foreignIncome, { typ: 'DZagranicznePIT36' });
  page.enter({ pitzg_panstwo_kod });
  openGroup(page, group);
  expect(page.data.pitzg_podwojne_opodatkowanie).toBe(method);
  // Neither the person's own choice nor what was typed by it is changed.
  page.enter({ pitzg_podwojne_opodatkowanie: 3 - method });
  openGroup(page, 'Należności');
  openGroup(page, 'Inne źródła');
  expect(page.data.pitzg_podwojne_opodatkowanie).toBe(3 - method);
});

test.each([
  ['abroad', foreignIncome, 'DZagranicznePIT36'],
  ['here', copyright, 'DInneAutorskie'],
])('a creator who earns %s has costs of half his revenue, no more, and is asked about forgotten ones', (_where, content, typ) => {
  const page = openPage(content, { typ });
  page.enter({ pitzg_panstwo_kod: 'NL', przychPrawaAutorArt22: 1000.01, kosztPrawaAutorArt22: 800 });
  expect(page.next()).toEqual(['Koszty 50% nie mogą przekroczyć połowy przychodu']);
  page.enter({ kosztPrawaAutorArt22: 500.01 });
  expect(page.next()).toEqual([]);
  expect(content.remarks!(page.page)).toEqual([]);
  page.enter({ kosztPrawaAutorArt22: 0 });
  expect(content.remarks!(page.page)).toHaveLength(1);
  // Who has typed it as revenue without such costs has forgotten them, too.
  page.enter({ przychPrawaAutorArt22: 0, przychPrawaAutor: 1000 });
  expect(content.remarks!(page.page)).toHaveLength(1);
});

test('capital income abroad: the rate of a treaty counts once it is saved, and revenue can be taken back', () => {
  const page = openPage(foreignCapital, { typ: 'DZagranicznePIT38', pitzg_dochod_pit38: 100 });
  expect(page.data.przychPIT8C_F).toBe(100);
  page.enter({ pitzg_panstwo_kod: 'US', _stawka_podatku_podwojne: 15, przychPIT8C_F: 0 });
  expect([page.data.przychPIT8C_F, page.dane.sumyPodatnik.stawka_podatku_podwojne]).toEqual([0, 19]);
  page.enter({ przychPIT8C_F: 1000, kosztPIT8C_F: 400, stawka_podatku_krypto: 20 });
  expect(page.next()).toEqual(['Stawka z umowy nie może być wyższa niż 19%']);
  page.enter({ stawka_podatku_krypto: 19 });
  expect(page.next()).toEqual([]);
  expect(page.dane.sumyPodatnik.stawka_podatku_podwojne).toBe(15);
  expect(page.data.pitzg_dochod_pit38).toBe(600);
});

test('a flat abroad that was sold without income is not entered', () => {
  const page = openPage(foreignRealEstate, { typ: 'DZagranicznePIT39' });
  page.enter({ pitzg_panstwo_kod: 'US', pitzg_pit39_przychod: 500, pitzg_pit39_koszt: 500 });
  expect(page.next()).toHaveLength(1);
  page.enter({ pitzg_pit39_przychod: 600, przychodTyp: 'sale' });
  expect(page.next()).toEqual([]);
  // The treaty exempts wages, but no flats.
  page.enter({ pitzg_panstwo_kod: 'CZ' });
  expect(page.data.pitzg_podwojne_opodatkowanie).toBe(2);
});

test.each([
  // (3000 - 0.3 * 10 * 49) * 4.5
  ['2023', 'DE', '2023-03-01', '2023-03-10', [10, 0], 12_838.5],
  // (3000 - 0.3 * (9 * 48 + 7 * 55)) * 4.5
  ['2022', 'BE', '2022-11-20', '2022-12-05', [9, 7], 12_397.05],
  ['2022', 'ES', '2022-11-20', '2022-12-05', [16, 0], 12_420],
  ['2022', 'BE', '2022-11-29', '2022-12-03', [0, 5], 13_128.75],
  ['2022', 'BE', '2022-12-03', '2022-11-29', [0, 0], 0],
])('a salary of %s from %s for %s to %s', (year, country, dataRozpoczecia, dataZakonczenia, days, revenue) => {
  const salary = Object.assign(new DaneWyplataZagranica(), { dataRozpoczecia, dataZakonczenia, kurs: 4.5, kwotaWyplaty: 3000 });
  computeSalary(salary, allowanceOf(country, year));
  expect([[salary.liczbaDni, salary.liczbaDni2023], salary.przychodZl]).toEqual([days, revenue]);
});
