import { expect, test } from 'vitest';
import { openPage } from '../testing/openPage';
import { business } from './DDzialalnoscGospodarcza';

const [AT_HOME, ABROAD] = [1, 2];
const AMOUNTS = { przychDzialGosp: 100_000, kosztDzialGosp: 40_000 };

test.each([
  ['on the scale', 'DDzialalnoscGospodarcza', { pitzg_dochod_9_pozarolnicza: 60_000, pitzg_dochod_pit36l: 0 }],
  ['at the linear rate', 'DDzialalnoscGospodarczaLiniowy', { pitzg_dochod_9_pozarolnicza: 0, pitzg_dochod_pit36l: 60_000 }],
])('a business abroad, %s, becomes foreign income, unless its treaty exempts it', (_name, typ, income) => {
  const page = openPage(business, { typ });
  page.enter({ _whichCompany: ABROAD, pitzg_panstwo_kod: 'DE', ...AMOUNTS });
  // That wages are exempt there says nothing of a business: the person is asked.
  expect(page.data.pitzg_podwojne_opodatkowanie).toBe(0);
  page.enter({ pitzg_podwojne_opodatkowanie: 1 });
  expect(page.next()).toEqual([expect.stringMatching(/metod/)]);
  page.enter({ pitzg_panstwo_kod: 'NL' });
  expect(page.next()).toEqual([]);
  expect(page.data).toMatchObject({ _dochod_strata: 60_000, pitzg_podwojne_opodatkowanie: 2, ...income });
});

test('who takes "abroad" back has a business at home, whatever was typed there', () => {
  const page = openPage(business, { typ: 'DDzialalnoscGospodarcza' });
  page.enter({ _whichCompany: ABROAD, pitzg_panstwo_kod: 'DE', pitzg_podatek_pozarolnicza: 900, ...AMOUNTS });
  page.enter({ _whichCompany: AT_HOME });
  expect(page.next()).toEqual([]);
  expect(page.data).toMatchObject({
    przychDzialGosp: 100_000,
    pitzg_panstwo_kod: '',
    pitzg_podwojne_opodatkowanie: 0,
    pitzg_podatek_pozarolnicza: 0,
    pitzg_dochod_9_pozarolnicza: 0,
  });
});

test('a linear business abroad without income is refused', () => {
  const page = openPage(business, { typ: 'DDzialalnoscGospodarczaLiniowy' });
  page.enter({ _whichCompany: ABROAD, pitzg_panstwo_kod: 'NL', przychDzialGosp: 10, kosztDzialGosp: 10 });
  expect(page.next()).toEqual([expect.stringMatching(/^Kwota dochodu/)]);
});
