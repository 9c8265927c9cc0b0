import type { DaneKreatora } from './DaneKreatora';
import type { SumyPrzychody } from './SumyPrzychody';

type Before<Name> = Name extends `${infer Amount}_wpisane` ? Amount : never;
/** Amounts that are computed until somebody types them: what he has typed stands in a member of its own. */
type ByHand = Before<keyof SumyPrzychody>;

/**
 * A page was changed at that path. Its box leaves the amounts to both persons: who types one of them says the others beside it, too,
 * and who types nothing is computed.
 */
export function noteByHand(
  dane: DaneKreatora,
  box: 'oblicz85528Recznie' | 'abolicyjnaRecznie',
  path: string,
  amounts: readonly ByHand[],
): void {
  for (const person of ['sumyPodatnik', 'sumyMalzonek'] as const) {
    if (path !== box && !amounts.some((amount) => path === `${person}.${amount}`)) continue;
    const sums = dane[person];
    for (const amount of amounts) sums[`${amount}_wpisane`] = path === box ? undefined : sums[amount];
  }
}
