import type { IncomeForm } from '#pit/incomeKinds';
import { TAX_YEARS } from '#settings/taxYears';
import { yearlyForms } from '../secure/catalogue';
import { pcc3, pcc3a } from './pcc3';
import type { Schema } from './Schema';
import { yearlyReturn } from './yearlyReturn';
import { zap3 } from './zap3';

const OTHERS = [pcc3, pcc3a, zap3];

/** The structure of a form by what the office's system calls it, of a yearly return also by its year. */
export function findSchema(code: string | undefined, year?: string): Schema | undefined {
  const taxYear = TAX_YEARS.find((known) => known === year);
  const forms = Object.keys(yearlyForms) as IncomeForm[];
  const schemas = taxYear ? forms.map((form) => yearlyReturn(form, taxYear)) : OTHERS;
  return schemas.find(({ symbol, systemCode = symbol }) => systemCode === code);
}
