import type { DaneKreatora } from './DaneKreatora';
import type { SumyPrzychody } from './SumyPrzychody';

/** Boxes that leave computed amounts to the person, with the member that tells whether he has typed one. */
const BOXES = { oblicz85528Recznie: 'wpisane85528', abolicyjnaRecznie: 'wpisane_art27' } as const;
type Box = keyof typeof BOXES;

/** A box stands for both spouses: who has typed nothing is computed. Returns of earlier releases don't say who has. */
export function isByHand(dane: DaneKreatora, sums: SumyPrzychody, box: Box): boolean {
  return Boolean(dane[box]) && sums[BOXES[box]] !== false;
}

/** A page with such a box was changed at that path; `amounts` are those that the box leaves to the person. */
export function noteByHand(dane: DaneKreatora, box: Box, path: string, amounts: readonly (keyof SumyPrzychody)[]): void {
  for (const sums of ['sumyPodatnik', 'sumyMalzonek'] as const) {
    if (path === box) dane[sums][BOXES[box]] = false;
    else if (amounts.some((amount) => path === `${sums}.${amount}`)) dane[sums][BOXES[box]] = true;
  }
}
