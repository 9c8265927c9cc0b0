import type { ContentContext } from '#kreator/content/ContentContext';
import { genitiveOf, type Osoba } from '#pit/OsobaRozliczenia';

/** The two persons of a return; `suffix` ends the names of their members in records that hold both. */
export const persons = [
  { person: 'podatnik', suffix: 'Podatnik', nominative: 'Podatnik', genitive: genitiveOf('podatnik'), dative: 'podatnikowi' },
  { person: 'malzonek', suffix: 'Malzonek', nominative: 'Małżonek', genitive: genitiveOf('malzonek'), dative: 'małżonkowi' },
] as const;

export type Person = (typeof persons)[number];

/** Spouses may both hold the same bill, also where each has a return. */
export const DEDUCTED_ONCE = 'Tę samą kwotę odlicza tylko jedno z małżonków.';

/** Who enters a common bill at one of two spouses loses what exceeds that one's limit, also where each has a return. */
export const restOfBill = (condition: string) => `Drugie z małżonków ma własny limit i może odliczyć resztę, jeśli ${condition}.`;

/** Those whom the return settles. */
export function personsOf({ joint }: ContentContext): readonly Person[] {
  return joint ? persons : persons.slice(0, 1);
}

/** Keeps rows to the persons whom the return settles. */
export function isSettled(person: Osoba): (page: ContentContext) => boolean {
  return ({ joint }) => joint || person === 'podatnik';
}
