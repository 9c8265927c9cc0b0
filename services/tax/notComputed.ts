import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { Settlement } from './Settlement';

/** What a return may ask for that is not computed here, and what the taxpayer is told then. */
const CASES: readonly [text: string, applies: (dane: DaneKreatora) => unknown][] = [
  [
    'Podatek zapłacony za granicą odliczyliśmy tak, jak go wpisałeś. Nie sprawdzamy, czy mieści się w ryczałcie od przychodów zagranicznych.',
    ({ aktywnaPit28, sumyPodatnik }) => aktywnaPit28 && sumyPodatnik.podZaGranica_28,
  ],
  [
    'Podatku hipotetycznego za 2022 rok nie liczymy. Urząd skarbowy porówna go sam i zwróci różnicę, jeśli jest na Twoją korzyść.',
    ({ Rok, podatekLiniowyDzialGosp, sumyPodatnik, sumyMalzonek }) =>
      Rok === '2022' && !podatekLiniowyDzialGosp && [sumyPodatnik, sumyMalzonek].some(wasMiddleClass),
  ],
];

/** Revenue from work or business for which the first half of 2022 had a relief of its own. */
function wasMiddleClass({ przychStosunekPracy, dzialGosp }: SumyPrzychody): boolean {
  const revenue = przychStosunekPracy + (dzialGosp.dochDzialGosp ?? 0);
  return revenue >= 68_412 && revenue <= 133_692;
}

/** Tells what was left out of a computation. */
export function noteNotComputed({ dane, notes }: Settlement): void {
  for (const [text, applies] of CASES) if (applies(dane)) notes.push(text);
}
