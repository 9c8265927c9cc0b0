import { expect, test } from 'vitest';
import { MD5Util } from '#util/MD5Util';
import { TwojEpitInput } from './TwojEpitInput';

test('the income of the year is that of the first chosen form', () => {
  const input = new TwojEpitInput();
  expect([input.hasActivePrzychod(), input.getKwotaAktualnyRok()]).toEqual([false, 0]);
  Object.assign(input, { pit8c_active: true, pit8c: 3, pitr_active: true, pitr: 4 });
  expect(input.getKwotaAktualnyRok()).toBe(3);
});

test('the data token covers identifier, birth date and amounts, written plainly', () => {
  const data = { PESEL: '80010112340', dataUrodzenia: '01.01.1980', kwotaPoprzedniRok: 50000, kwotaAktualnyRok: 1200.5 };
  const input = Object.assign(new TwojEpitInput(), data);
  const token = MD5Util.getMD5(btoa('8001011234001.01.1980500001200.50'));
  expect(input.getDataToken()).toBe(token);
  expect(input.getInputToken()).toMatch(/^[\da-f]{32}$/);
  expect(Object.assign(input, { PESEL: '1', NIP: '1234563218' }).getDataToken()).not.toBe(token);
});
