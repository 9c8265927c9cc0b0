import { expect, test } from 'vitest';
import { DaneKreatora } from './DaneKreatora';
import { lastIncomeOf, noteLastIncome } from './lastIncome';

test.each([
  ['this season', '2023', undefined, 500],
  ['an earlier season', '2022', undefined, 0],
  ['this season, for a late return', '2022', 2022, 500],
  ['an earlier season, for a return that is still unsent', '2022', 2021, 0],
])('an income typed in %s', (_, year, yearOfIncome, filledIn) => {
  const dane = Object.assign(new DaneKreatora(year, 1, true), { kwotaPoprzedniRok: 500, kwotaPoprzedniRokZa: yearOfIncome });
  expect(lastIncomeOf(dane)).toBe(filledIn);
  noteLastIncome(dane, 700);
  expect(lastIncomeOf(dane)).toBe(700);
});
