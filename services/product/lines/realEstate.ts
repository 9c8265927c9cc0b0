import { RESULT, type Section } from './Line';

/** PIT-39. */
export const realEstateLines: Section[] = [
  {
    title: 'Dochód',
    ofTaxpayer: [
      { label: 'Przychód', value: 'pit39Przychod', position: 20, result: true },
      { label: 'Koszty', value: 'pit39Koszt', position: 21 },
      { label: 'Odpisy amortyzacyjne', value: 'pit39OdpisAmortyzacyjny', position: 22 },
      { label: 'Dochód', value: 'pit39Dochod', position: 23, result: true },
      { label: 'Strata', value: 'pit39Strata', position: 24 },
      { label: 'Dochód wolny od podatku', value: 'pit39DochodZwolniony', position: 25 },
    ],
  },
  {
    title: 'Podatek',
    ofTaxpayer: [
      { label: 'Podstawa obliczenia podatku', value: 'pit39PodstawaOpodatkowania', position: 26, whole: true, result: true },
      { label: 'Podatek', value: 'pit39PodatekOdDochodu', position: 27 },
      { label: 'Podatek zapłacony za granicą', value: 'pit39PodatekZaGranica', position: 28 },
      { label: 'Podatek należny', value: 'pit39PodatekNalezny', position: 29, whole: true },
    ],
  },
  RESULT,
];
