import { Stale } from '#pit/Stale';
import { grosze, positive, share, total, wholeZlote } from './amounts';
import type { Deductions } from './Deductions';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';
import { scaleTax } from './scale';
import type { ScaleIncome } from './scaleIncome';

/** What the scale is applied to. */
export interface TaxBase {
  year: string;
  base: number;
  /** 2 where half the base is taxed and the tax doubled. */
  parts: number;
  exemptAbroad: number;
  incomes: readonly ScaleIncome[];
}

/** Takes off the tax paid abroad, then the abolition relief for what the credit costs more than an exemption would. */
export function deductForeignTax(settlement: Settlement, taxed: TaxBase, deductions: Deductions): void {
  const { dane, year } = settlement;
  const tax = scaleTax(year, taxed.base, taxed.parts, taxed.exemptAbroad);
  for (const [index, credit] of creditsOf(taxed, tax).entries()) {
    const { foreign, person } = taxed.incomes[index];
    deductions.take(`Podatek zapłacony za granicą${person.whose}`, foreign.tax, credit);
  }
  for (const income of taxed.incomes) {
    const { sums, whose } = income.person;
    if (!dane.abolicyjnaRecznie) {
      const relief = sums.czyRezydent ? positive(taxAfterCredit(taxed) - taxAfterCredit(taxed, income)) : 0;
      setAmounts(sums, { kwota_ulgi_art27: relief });
    }
    if (dane.zerujUlgi) continue;
    const limit = sums.abolicjaBezLimitu ? undefined : grosze(Stale.limitAbolicja);
    const granted = deductions.take(`Ulga abolicyjna${whose}`, grosze(sums.kwota_ulgi_art27), limit);
    setAmounts(sums, { kwota_ulgi_art27__dekl: granted });
  }
}

/** The tax less the foreign one; `freed` has the income of the abolition relief exempt, so that it only counts for the rate. */
function taxAfterCredit(taxed: TaxBase, freed?: ScaleIncome): number {
  if (!freed) {
    const tax = scaleTax(taxed.year, taxed.base, taxed.parts, taxed.exemptAbroad);
    return tax - total(creditsOf(taxed, tax));
  }
  const { favoured, ...foreign } = freed.foreign;
  const rest: ScaleIncome = {
    ...freed,
    income: freed.income - favoured.income,
    foreign: { ...foreign, income: foreign.income - favoured.income, tax: foreign.tax - favoured.tax, favoured },
  };
  return taxAfterCredit({
    ...taxed,
    base: wholeZlote(positive(taxed.base - favoured.income)),
    exemptAbroad: taxed.exemptAbroad + favoured.income,
    incomes: taxed.incomes.map((income) => (income === freed ? rest : income)),
  });
}

/** What of each person's foreign tax counts: no more than the tax here on the foreign part of the income. */
function creditsOf({ incomes }: TaxBase, tax: number): number[] {
  const whole = total(incomes.map(({ income }) => income));
  return incomes.map(({ foreign }) => Math.min(foreign.tax, share(tax, foreign.income, whole)));
}
