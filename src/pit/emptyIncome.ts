import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { incomeKind } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';
import { ON_PIT38 } from './sums/pit38';
import { ON_PIT39 } from './sums/pit39';

/** What was spent on capital and real estate: costs without revenue are declared, too, as later years may deduct them. */
const COSTS = [
  'kosztPIT8C_E',
  'kosztNiewykazanyPIT8C_E',
  'kosztPIT8C_F',
  'kosztKrypto',
  'kosztKryptoPoprzRok',
  'kosztPit39',
  'pitzg_pit39_koszt',
] as const;
/**
 * Brokers send a PIT-8C also to those who have sold nothing, and a page may be saved by mistake: beside other incomes an
 * entry of capital or real estate without amounts asks for no return of its own.
 */
export function isEmptyIncome(income: DanePrzychody): boolean {
  const kind = incomeKind(income.typ);
  if (kind?.form !== 'PIT38' && kind?.form !== 'PIT39') return false;
  return ![...kind.revenue, ...COSTS].some((member) => Number(income[member]));
}

/** Somebody has entered such a tax, a loss or an advance. */
export function hasTaxBesideIncomes(dane: DaneKreatora, person: Osoba): boolean {
  // Housing lowers the tax on an income that is there.
  return Object.entries(dane.sumyOsoby(person)).some(
    ([name, value]) =>
      (ON_PIT38.test(name) || ON_PIT39.test(name)) && name !== 'pit39_wydatki_na_cele_mieszkaniowe' && Number(value),
  );
}

/** The incomes that decide which declaration the return is. An empty one does once its return tells of something else. */
export function decidingIncomes(dane: DaneKreatora, person: Osoba): DanePrzychody[] {
  const incomes = dane.przychodyOsoby(person).source;
  return hasTaxBesideIncomes(dane, person) ? incomes : incomes.filter((income) => !isEmptyIncome(income));
}
