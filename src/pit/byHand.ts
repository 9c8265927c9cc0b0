import type { DaneKreatora } from './DaneKreatora';
import type { SumyPrzychody } from './SumyPrzychody';

type Before<Name> = Name extends `${infer Amount}_wpisane` ? Amount : never;
/** Amounts that are computed until somebody types them: what he has typed stands in a member of its own. */
type ByHand = Before<keyof SumyPrzychody>;

const PERSONS = ['sumyPodatnik', 'sumyMalzonek'] as const;
/** Exempt business revenue that is not taxed on the scale. */
export const EXEMPT_BY_RELIEF = [
  'przychPolskiLadPowrotUst152Limit',
  'przychPolskiLad4PlusUst153Limit',
  'przychPolskiLadEmerytUst154Limit',
] as const satisfies ByHand[];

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
  for (const person of PERSONS) {
    if (path !== box && !amounts.some((amount) => path === `${person}.${amount}`)) continue;
    const sums = dane[person];
    for (const amount of amounts) sums[`${amount}_wpisane`] = path === box ? undefined : sums[amount];
  }
}

/** A stored return may only mark that somebody has typed: then the amounts themselves are what he has said. */
export function readByHand(dane: DaneKreatora): void {
  for (const person of PERSONS) {
    const sums: SumyPrzychody & { wpisane85528?: boolean; wpisane_art27?: boolean } = dane[person];
    const isExempt = sums.wpisane85528 && EXEMPT_BY_RELIEF.some((amount) => sums[`${amount}_wpisane`] !== undefined);
    const typed = [...(isExempt ? EXEMPT_BY_RELIEF : []), ...(sums.wpisane_art27 ? ['kwota_ulgi_art27' as const] : [])];
    for (const amount of typed) sums[`${amount}_wpisane`] ??= sums[amount];
    delete sums.wpisane85528;
    delete sums.wpisane_art27;
  }
}
