import { isTaxedTwice } from '#pit/incomeKinds';
import { lawOf } from '#pit/law';
import { grosze, positive, share, total } from './amounts';
import type { Deductions } from './Deductions';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';
import { scaleTax, type Taxed } from './scale';
import type { ScaleIncome } from './scaleIncome';

/** A person's income, of which a part may come from abroad. */
type Earned = Pick<ScaleIncome, 'person' | 'income' | 'left' | 'foreign'>;
type TaxOf = (taxed: Taxed) => number;

/** Takes off the tax paid abroad, then the abolition relief for what the credit costs more than an exemption would. */
export function deductForeignTax(
  settlement: Settlement,
  taxed: Taxed,
  incomes: readonly Earned[],
  deductions: Deductions,
  taxOf: TaxOf = scaleTax,
): void {
  for (const [index, credit] of creditsOf(incomes, taxOf(taxed)).entries()) {
    const { foreign, person } = incomes[index];
    deductions.take(`Podatek zapłacony za granicą${person.whose}`, foreign.tax, credit);
  }
  for (const income of incomes) {
    const saved = () => positive(taxAfterCredit(taxOf, taxed, incomes) - taxAfterCredit(taxOf, taxed, incomes, income));
    deductAbolitionRelief(settlement, income.person, deductions, saved);
  }
}

/** The abolition relief of a person: what an exemption of the foreign income would save, or what he has typed for such income. */
function deductAbolitionRelief(
  { dane, year }: Settlement,
  { incomes, sums, whose }: Person,
  deductions: Deductions,
  saved: () => number,
): void {
  const typed = dane.abolicyjnaRecznie ? sums.kwota_ulgi_art27_wpisane : undefined;
  const relief = typed === undefined ? saved() : grosze(typed);
  setAmounts(sums, { kwota_ulgi_art27: sums.czyRezydent ? relief : 0 });
  if (dane.zerujUlgi) return;
  const { abolitionRelief } = lawOf(year);
  const limit = abolitionRelief && !sums.abolicjaBezLimitu ? grosze(abolitionRelief) : undefined;
  const [most, why] = incomes.some(isTaxedTwice) ? [limit] : [0, 'bo nie ma dochodu opodatkowanego i za granicą, i w Polsce'];
  const granted = deductions.take(`Ulga abolicyjna${whose}`, grosze(sums.kwota_ulgi_art27), most, why);
  setAmounts(sums, { kwota_ulgi_art27__dekl: granted });
}

/** The tax less the foreign one; `freed` has the income of the abolition relief exempt, so that it only counts for the rate. */
function taxAfterCredit(taxOf: TaxOf, taxed: Taxed, incomes: readonly Earned[], freed?: Earned): number {
  if (!freed) {
    const tax = taxOf(taxed);
    return tax - total(creditsOf(incomes, tax));
  }
  const { favoured, ...foreign } = freed.foreign;
  const rest: Earned = {
    ...freed,
    income: freed.income - favoured.income,
    foreign: { ...foreign, income: foreign.income - favoured.income, tax: foreign.tax - favoured.tax, favoured },
  };
  const exempt = {
    ...taxed,
    // Deductions for which the person has no other income then lapse: a spouse's income does not bear them.
    income: positive(taxed.income - Math.min(favoured.income, freed.left)),
    exemptAbroad: taxed.exemptAbroad + favoured.income,
  };
  return taxAfterCredit(
    taxOf,
    exempt,
    incomes.map((income) => (income === freed ? rest : income)),
  );
}

/** What of each person's foreign tax counts: no more than the tax here on the foreign part of the income. */
function creditsOf(incomes: readonly Earned[], tax: number): number[] {
  const whole = total(incomes.map(({ income }) => income));
  return incomes.map(({ foreign }) => Math.min(foreign.tax, share(tax, foreign.income, whole)));
}
