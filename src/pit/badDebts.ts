import type { DaneKreatora } from './DaneKreatora';
import { countsAny, kindsWith } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';

const WITH_BAD_DEBTS = kindsWith('badDebts');

/**
 * Whether the person's business has claims and debts to report. What was entered of them may outlast a business that is
 * taken out of the return: whoever changes its taxation enters it anew.
 */
export function reportsBadDebts(dane: DaneKreatora, person: Osoba): boolean {
  const sums = dane.sumyOsoby(person);
  const { kosztSpecjalnaRolna, przychSpecjalnaRolna, zalSpecjalnaRolna } = sums.dzialGosp;
  return (
    countsAny(sums, WITH_BAD_DEBTS) ||
    Boolean(przychSpecjalnaRolna || kosztSpecjalnaRolna || zalSpecjalnaRolna) ||
    (person === 'podatnik' && (dane.czyPIT28() || dane.czyPIT36L()))
  );
}
