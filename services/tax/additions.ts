import { raising } from './amounts';
import type { Settlement } from './Settlement';
import type { Lines } from './Sheet';

/** Amounts that raise the base: deductions to give back among them. */
export function increases({ dane, persons }: Settlement): Lines {
  if (!dane.zwiekszenie_podstawy) return [];
  return persons.flatMap(
    ({ sums, whose }): Lines => [
      [`Zwiększenie podstawy opodatkowania${whose}`, raising(sums.kwota_pit36_zwiekszenie_podstawy)],
      [`Odliczenia, do których utracono prawo${whose}`, raising(sums.kwota_pit36_odliczenia_utracone_prawo)],
    ],
  );
}

/** Amounts that raise the tax: refunds of what lowered it before. */
export function additions({ dane, persons }: Settlement): Lines {
  const refunds = persons.flatMap(({ incomes, whose }) =>
    incomes.map((income): Lines[number] => [`Zwrot odliczonych składek${whose}`, raising(income.kwota_pit36_doliczenia_podatku)]),
  );
  if (!dane.doliczenie_podatku) return refunds;
  // A PIT-37 has no business that could have had support.
  const hasSupport = dane.czyPIT36() || dane.czyPIT36L();
  const support = persons.map(({ sums, whose }): Lines[number] => [
    `Podatek od cofniętego wsparcia${whose}`,
    hasSupport ? raising(sums.podatekCofnieteWsparcie) : 0,
  ]);
  return [
    ...refunds,
    ...support,
    ['Doliczenia do podatku', raising(dane.kwota_pit36_doliczenia_podatku)],
    ['Zwrot podatku zagranicznego', raising(dane.kwota_zwrotu_podatku_zagranicznego)],
  ];
}
