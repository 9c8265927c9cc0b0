import { grosze, total } from './amounts';
import type { Settlement } from './Settlement';

/** Amounts that raise the base: deductions to give back among them. */
export function increases({ dane, persons }: Settlement): number {
  if (!dane.zwiekszenie_podstawy) return 0;
  return total(
    persons.map(({ sums }) => grosze(sums.kwota_pit36_zwiekszenie_podstawy + sums.kwota_pit36_odliczenia_utracone_prawo)),
  );
}

/** Amounts that raise the tax: refunds of what lowered it before. */
export function additions({ dane, persons }: Settlement): number {
  const refunds = persons.flatMap(({ incomes }) => incomes.map((income) => grosze(income.kwota_pit36_doliczenia_podatku)));
  if (!dane.doliczenie_podatku) return total(refunds);
  // A PIT-37 has no business that could have had support.
  const hasSupport = dane.czyPIT36() || dane.czyPIT36L();
  const support = hasSupport ? persons.map(({ sums }) => grosze(sums.podatekCofnieteWsparcie)) : [];
  return total([...refunds, ...support, grosze(dane.kwota_pit36_doliczenia_podatku + dane.kwota_zwrotu_podatku_zagranicznego)]);
}
