import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { Settlement } from './Settlement';

/** What a return may ask for that is not computed here, and what the taxpayer is told then. */
const CASES: readonly [text: string, applies: (dane: DaneKreatora) => unknown][] = [
  [
    'Podatek zapłacony za granicą odliczyliśmy tak, jak go wpisałeś. Sprawdź, czy nie przekracza ryczałtu od przychodów, które tam opodatkowano: zeznanie o te przychody nie pyta, więc sami tego nie policzymy.',
    ({ aktywnaPit28, sumyPodatnik }) => aktywnaPit28 && sumyPodatnik.podZaGranica_28,
  ],
  [
    'Ulgi abolicyjnej nie odliczyliśmy: liczymy ją tylko od podatku według skali i liniowego. Sprawdź w urzędzie, czy przysługuje Ci od ryczałtu.',
    ({ aktywnaPit28, art27g }) => aktywnaPit28 && art27g,
  ],
  [
    'Podatku zryczałtowanego wpisanego do PIT-38, na przykład od dywidend z zagranicy, nie ma w tym zeznaniu. Rozlicz go w osobnym PIT-38.',
    ({ aktywnaPit38Podatnik, sumyPodatnik: { kwota_pit38_zryczaltowany_nie_pobrany, kwota_pit38_zryczaltowany_zagranica } }) =>
      !aktywnaPit38Podatnik && (kwota_pit38_zryczaltowany_nie_pobrany || kwota_pit38_zryczaltowany_zagranica),
  ],
  [
    'Podatku hipotetycznego za 2022 rok nie ma w zeznaniu. Urząd skarbowy oblicza go sam, gdy dostanie zeznanie, i zwraca różnicę, jeśli jest na Twoją korzyść.',
    (dane) => dane.Rok === '2022' && !dane.podatekLiniowyDzialGosp && wereMiddleClass(dane),
  ],
];

/** Revenue from work or business for which the first half of 2022 had a relief of its own; spouses may share theirs. */
function wereMiddleClass(dane: DaneKreatora): boolean {
  const revenueOf = ({ przychStosunekPracy, dzialGosp }: SumyPrzychody) => przychStosunekPracy + (dzialGosp.dochDzialGosp ?? 0);
  const revenues = [revenueOf(dane.sumyPodatnik)];
  if (dane.rozliczenieZMalzonkiem()) {
    const ofSpouse = revenueOf(dane.sumyMalzonek);
    revenues.push(ofSpouse, (revenues[0] + ofSpouse) / 2);
  }
  return revenues.some((revenue) => revenue >= 68_412 && revenue <= 133_692);
}

/** Tells what was left out of a computation. */
export function noteNotComputed({ dane, notes }: Settlement): void {
  for (const [text, applies] of CASES) if (applies(dane)) notes.push(text);
}
