import type { IncomeForm } from '#pit/incomeKinds';
import { TAX_YEARS } from '#settings/taxYears';
import { yearlyForms } from '../secure/catalogue';
import { pcc3, pcc3a } from './pcc3';
import type { Schema } from './Schema';
import { yearlyReturn } from './yearlyReturn';
import { zap3 } from './zap3';

const OTHERS = [pcc3, pcc3a, zap3];

/** The structure of a form by its symbol, of a yearly return also by its year. */
export function findSchema(symbol: string | undefined, year?: string): Schema | undefined {
  const taxYear = TAX_YEARS.find((known) => known === year);
  if (!taxYear) return OTHERS.find((schema) => schema.symbol === symbol);
  const form = (Object.keys(yearlyForms) as IncomeForm[]).find(
    (code) => `${yearlyForms[code].name} (${yearlyForms[code].variants[taxYear]})` === symbol,
  );
  return form && yearlyReturn(form, taxYear);
}
