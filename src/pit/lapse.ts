import { now } from '#util/clock';

/** A tax lapses five years after the end of the year in which it was due, which is the one after the tax year. */
const YEARS = 1 + 5;

/** Whether nobody has to pay the tax of a year any more, and nobody gets it back. */
export function isLapsed(year: string): boolean {
  return now().getFullYear() > Number(year) + YEARS;
}

export function lapseText(year: string): string {
  return `Podatek za ${year} rok przedawnił się z końcem ${Number(year) + YEARS} roku: zwykle nie trzeba go już płacić, a urząd nie wypłaca już zwrotu.`;
}
