import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { CAPITAL_AMOUNTS } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';

/** Until 2018 it could hold income of the scale, too. */
const AMOUNTS = [...CAPITAL_AMOUNTS, 'przychInneZrodla', 'przychStypendium'] as const;
/** What a PIT-38 asks for beside the incomes, such as the tax on dividends from abroad. */
const BESIDE_INCOMES = /^(kwota_pit38_|pit38Zaliczki)/;

/** Brokers send a PIT-8C also to those who have sold nothing: beside other incomes it asks for no return of its own. */
export function isEmptyPit8C(income: DanePrzychody): boolean {
  return income.typ === 'DPit8C' && !AMOUNTS.some((member) => Number(income[member]));
}

/** Somebody has entered such a tax, a loss or an advance. */
export function hasTaxBesideIncomes(dane: DaneKreatora, person: Osoba): boolean {
  return Object.entries(dane.sumyOsoby(person)).some(([name, value]) => BESIDE_INCOMES.test(name) && Number(value));
}

/** The incomes that decide which declaration the return is. An empty PIT-8C does once its PIT-38 tells of something else. */
export function decidingIncomes(dane: DaneKreatora, person: Osoba): DanePrzychody[] {
  const incomes = dane.przychodyOsoby(person).source;
  return hasTaxBesideIncomes(dane, person) ? incomes : incomes.filter((income) => !isEmptyPit8C(income));
}
