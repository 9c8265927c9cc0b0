/** The tax years that the application knows, in order. Tables that go by year are complete for them: a new year begins here. */
export const TAX_YEARS = ['2016', '2017', '2018', '2019', '2020', '2021', '2022', '2023'] as const;
export type TaxYear = (typeof TAX_YEARS)[number];

/** The newest one: what the application calls the current year. */
export type CurrentYear = typeof TAX_YEARS extends readonly [...unknown[], infer Newest] ? Newest & string : never;
export const CURRENT_YEAR = TAX_YEARS.at(-1) as CurrentYear;
/** The one before it. Its returns are asked for when one of the current year is filed. */
export type LastYear = typeof TAX_YEARS extends readonly [...unknown[], infer Last, unknown] ? Last & string : never;
export const LAST_YEAR = TAX_YEARS.at(-2) as LastYear;

/**
 * What a table holds for a year. A return can be of a year whose law is not known yet: it has that of the last one, as
 * years before the first have that of the first.
 */
export function ofYear<T>(table: Record<TaxYear, T>, year: string): T {
  return table[TAX_YEARS.findLast((known) => known <= year) ?? TAX_YEARS[0]];
}

/** The tax years in which something is there: from one and up to another, both included. */
export interface Period {
  from?: TaxYear;
  to?: TaxYear;
}

export function isIn({ from = TAX_YEARS[0], to }: Period, year: string): boolean {
  return from <= year && (!to || year <= to);
}
