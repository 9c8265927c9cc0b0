import { expect, test } from 'vitest';
import { readByHand } from './byHand';
import { DaneKreatora } from './DaneKreatora';

test('what a stored return only marks as typed stays what somebody has said; what is computed stays so', () => {
  const dane = new DaneKreatora('2023', 2, true);
  const amounts = { kwota_ulgi_art27: 500, przychPolskiLad4PlusUst153Limit: 100 };
  const marked = { wpisane85528: true, wpisane_art27: true, przychPolskiLadPowrotUst152Limit_wpisane: 30_000 };
  Object.assign(dane.sumyPodatnik, amounts, marked);
  Object.assign(dane.sumyMalzonek, amounts, { wpisane85528: false, wpisane_art27: false });
  readByHand(dane);
  const { sumyMalzonek, sumyPodatnik } = dane;
  const typed = [sumyPodatnik, sumyMalzonek].map((sums) => [
    sums.kwota_ulgi_art27_wpisane,
    sums.przychPolskiLadPowrotUst152Limit_wpisane,
    sums.przychPolskiLad4PlusUst153Limit_wpisane,
  ]);
  expect(typed).toEqual([
    [500, 30_000, 100],
    [undefined, undefined, undefined],
  ]);
});
