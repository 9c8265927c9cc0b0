import type { DaneKreatora } from '#pit/DaneKreatora';
import { SINGLE_PARENT } from '#pit/manners';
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
    (dane) => dane.Rok === '2022' && !dane.podatekLiniowyDzialGosp && hadLessTaxBefore(dane),
  ],
];

/**
 * Whether the rules of the first half of 2022 mean less tax: 17% less 5100 zł in place of 12% less 3600 zł, and a relief for
 * middle revenue from work or business, which spouses may share.
 */
function hadLessTaxBefore(dane: DaneKreatora): boolean {
  const revenueOf = ({ przychStosunekPracy, dzialGosp }: SumyPrzychody) => przychStosunekPracy + (dzialGosp.dochDzialGosp ?? 0);
  const revenue = revenueOf(dane.sumyPodatnik);
  const joint = dane.rozliczenieZMalzonkiem();
  const ofSpouse = joint ? revenueOf(dane.sumyMalzonek) : 0;
  const relief = joint
    ? Math.max(middleRelief(revenue) + middleRelief(ofSpouse), 2 * middleRelief((revenue + ofSpouse) / 2))
    : middleRelief(revenue);
  const base = dane.podstawaObliczeniaPodatku;
  return dane.sposobOpodatowania !== SINGLE_PARENT && base > 30_000 && (0.05 * base - 1500) * (joint ? 2 : 1) < relief;
}

/** What the relief takes off the tax. */
function middleRelief(revenue: number): number {
  if (revenue < 68_412 || revenue > 133_692) return 0;
  return revenue <= 102_588 ? 0.0668 * revenue - 4566 : 9829 - 0.0735 * revenue;
}

/** Tells what was left out of a computation. */
export function noteNotComputed({ dane, notes }: Settlement): void {
  for (const [text, applies] of CASES) if (applies(dane)) notes.push(text);
}
