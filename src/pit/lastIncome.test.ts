import { expect, test } from 'vitest';
import { DaneKreatora } from './DaneKreatora';
import { lastIncomeOf, noteLastIncome } from './lastIncome';

test.each([
  ['this season', 2022, 500],
  ['an earlier season, for a return that is still unsent,', 2021, 0],
])('an income typed in %s is filled in where it authorises', (_, yearOfIncome, filledIn) => {
  const dane = Object.assign(new DaneKreatora('2022', 1, true), { kwotaPoprzedniRok: 500, kwotaPoprzedniRokZa: yearOfIncome });
  expect(lastIncomeOf(dane)).toBe(filledIn);
  noteLastIncome(dane, 700);
  expect(lastIncomeOf(dane)).toBe(700);
});
