import { isIn, type Period } from '#settings/taxYears';

/** What is no income of a disabled person whom somebody keeps. */
const UNCOUNTED: readonly (Period & { name: string })[] = [
  { name: 'alimenty na dzieci', from: '2018' },
  { name: 'zasiłek pielęgnacyjny', from: '2018' },
  { name: 'świadczenie uzupełniające', from: '2019' },
  { name: 'trzynasta emerytura', from: '2019' },
  { name: 'czternasta emerytura', from: '2021' },
];

/** A sentence on what does not count, or nothing where all does. */
export function uncountedIncome(year: string): string {
  const names = UNCOUNTED.filter((row) => isIn(row, year)).map(({ name }) => name);
  return names.length ? `Nie liczą się: ${names.join(', ')}.` : '';
}
