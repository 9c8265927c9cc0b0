import { organisationAt, RESULT, type Section } from './Line';

/** PIT-39, of whose numbers few are certain. */
export const realEstateLines: Section[] = [
  {
    title: 'Dochód',
    numbered: 'revenue',
    ofTaxpayer: [
      { label: 'Przychód', value: 'pit39Przychod', position: 20, result: true },
      { label: 'Koszty', value: 'pit39Koszt' },
      { label: 'Odpisy amortyzacyjne', value: 'pit39OdpisAmortyzacyjny' },
      { label: 'Dochód', value: 'pit39Dochod', result: true },
      { label: 'Strata', value: 'pit39Strata' },
      { label: 'Dochód wolny od podatku', value: 'pit39DochodZwolniony' },
    ],
  },
  {
    title: 'Podatek',
    ofTaxpayer: [
      { label: 'Podstawa obliczenia podatku', value: 'pit39PodstawaOpodatkowania', whole: true, result: true },
      { label: 'Podatek', value: 'pit39PodatekOdDochodu' },
      { label: 'Podatek zapłacony za granicą', value: 'pit39PodatekZaGranica' },
      { label: 'Podatek należny', value: 'pit39PodatekNalezny', whole: true },
    ],
  },
  RESULT,
  organisationAt(48),
];
