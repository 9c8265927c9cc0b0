import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import type { IncomeForm } from '#pit/incomeKinds';
import { TAX_YEARS, type TaxYear } from '#settings/taxYears';
import { symbolOf, yearlyForms } from '../../secure/catalogue';

/** Positions whose numbers are known together; an attachment's are those of one variant. */
export type Numbered = 'PIT-28' | 'PIT-38' | 'revenue' | 'organisation' | 'PIT/ZG (8)' | 'PIT/D (31)';

/**
 * The positions whose numbers are certain for the forms of a tax year. Where there are none, a return declares its result
 * alone.
 */
const NUMBERED: Record<TaxYear, readonly Numbered[]> = {
  2016: [],
  2017: [],
  2018: [],
  2019: [],
  2020: [],
  2021: ['PIT-38'],
  2022: ['PIT-38', 'organisation'],
  2023: ['PIT-28', 'PIT-38', 'revenue', 'PIT/ZG (8)', 'PIT/D (31)'],
};

export function isNumbered(positions: Numbered, year: string | null | undefined): boolean {
  return Boolean(NUMBERED[year as TaxYear]?.includes(positions));
}

/** Whether a form has these numbers: years with one variant of it share them. */
export function hasNumbers(symbol: string, positions: Numbered): boolean {
  const forms = Object.keys(yearlyForms) as IncomeForm[];
  return TAX_YEARS.some((year) => isNumbered(positions, year) && forms.some((form) => symbolOf(form, year) === symbol));
}

/** Forms whose result the application does not look for itself. */
const OTHER_RESULTS: typeof EDEK_XML_FIELDS = { 'PIT-38 (15)': [49, 50] };

/** Where a form tells what is to be paid and, if it does, what is to be refunded. */
export function resultPositions(symbol: string): readonly (number | undefined)[] {
  return EDEK_XML_FIELDS[symbol] ?? OTHER_RESULTS[symbol] ?? [];
}
