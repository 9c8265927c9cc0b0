import * as yearly from './yearly';

/** The text under a name that ends in the year; empty for a year without one. No page that comes first has such texts. */
export function yearlyText(name: string, year: number): string {
  const texts: Record<string, string> = { ...yearly };
  return texts[name + year] ?? '';
}
