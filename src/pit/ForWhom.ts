import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import type { CapitalAmount } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';

/**
 * Whose an income, a relief or a way of settling is. It stands in the row that names it, so that what its page tells and
 * what it asks can't part.
 */
export interface ForWhom {
  /** The condition that decides, in one short sentence; empty for a tax year that has none. */
  told: string | ((year: string) => string);
  /**
   * Where the return itself speaks against it: a question that whoever may well be right answers with "Tak". That of an income
   * is asked with each entry of its kind, which it is told.
   */
  doubt?: (dane: DaneKreatora, person: Osoba, income?: DanePrzychody) => string | null;
  /** The amount of an income that is doubted. */
  field?: CapitalAmount;
}

export function toldFor(forWhom: ForWhom | null | undefined, year: string): string {
  const told = forWhom?.told ?? '';
  return typeof told === 'function' ? told(year) : told;
}
