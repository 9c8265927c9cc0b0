import type { Osoba } from '#pit/OsobaRozliczenia';
import { organisation, organisationAt, RESULT, type Section } from './Line';

/** The whole revenue of each person, which stands in the sheet of the computation. */
function revenue(positions: Record<Osoba, number>): Section[] {
  const of = (title: string, who: Osoba, isJoint: boolean): Section => ({
    title,
    numbered: 'revenue',
    ofReturn: [
      {
        of: 'Razem',
        label: 'przychód',
        value: (dane) => (dane.rozliczenieZMalzonkiem() === isJoint ? dane.sumyOsoby(who).przych : undefined),
        position: positions[who],
      },
    ],
  });
  return [of('Dochody', 'podatnik', false), of('Dochody podatnika', 'podatnik', true), of('Dochody małżonka', 'malzonek', true)];
}

/** PIT-37, of whose numbers few are certain. */
export const payersLines: Section[] = [
  ...revenue({ podatnik: 83, malzonek: 118 }),
  RESULT,
  { title: 'Organizacja', numbered: 'organisation', details: organisation(147) },
];

/** PIT-36. */
export const scaleLines: Section[] = [...revenue({ podatnik: 131, malzonek: 189 }), RESULT, organisationAt(520)];

/** PIT-36L. */
export const linearLines: Section[] = [RESULT, organisationAt(172)];
