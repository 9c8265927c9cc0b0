/**
 * How much of a donation against COVID-19, or of tablets and laptops for schools, is deducted: it depends on the month, and the
 * return asks for the deductible amount.
 */
const SHARES: Record<string, string | undefined> = {
  2020: 'za styczeń–kwiecień i październik–grudzień 200% darowizny, za maj 150%, za czerwiec–wrzesień 100%',
  2021: 'za styczeń–marzec 150% darowizny, od kwietnia 100%',
};

/** Nothing for a year in which the amount given is deducted as it is. */
export function pandemicShares(year: string): string {
  return SHARES[year] ?? '';
}
