/** Names whom a document declares for: each by his number and by his name, of which either may be another one in the next document. */
export function nameTaxpayers(taxpayers: readonly Record<string, any>[]): string {
  const names = taxpayers.map(({ dataUrodzenia, nazwaPelna, nazwisko, NIPPESEL, pierwszeImie }) => {
    const name = [pierwszeImie, nazwisko, dataUrodzenia, nazwaPelna].filter(Boolean).join(' ');
    return [NIPPESEL, name].filter(Boolean).join('|');
  });
  return names.join(';').toUpperCase();
}

/**
 * Whether two documents are of the same taxpayers. Spouses may change places; who was only the spouse in the other one is not: they
 * may have given up settling together.
 */
export function haveSameTaxpayers(one = '', other = ''): boolean {
  const [these, those] = [one, other].map((names) => names.split(';').map((name) => name.split('|')));
  const isAmong = ([first]: string[][], all: string[][]) => first.some((known) => known && all.flat().includes(known));
  return isAmong(these, those) && isAmong(those, these);
}
