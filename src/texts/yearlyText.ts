import type { LastYear } from '#settings/taxYears';
import * as yearly from './yearly';

type Name = 'edeklaracjePrzychod' | 'edeklaracjePrzychodTEP' | 'twojEpitNadplataZaplata';

/** Whoever files a return of the newest tax year is asked for the one before: without its texts this does not compile. */
const texts: Record<`${Name}${LastYear}`, string> & Record<string, string> = { ...yearly };

/** The text under a name that ends in the year; empty for a year without one. No page that comes first has such texts. */
export function yearlyText(name: Name, year: number): string {
  return texts[name + year] ?? '';
}
