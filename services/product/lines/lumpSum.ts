import { badDebtLines } from './business';
import { type Line, RESULT, type Section, type Sums } from './Line';

/** Rates as forms name them and as members spell them. */
const RATES = [
  ['17%', '17'],
  ['15%', '15'],
  ['14%', '14'],
  ['12,5%', '125'],
  ['12%', '12'],
  ['10%', '10'],
  ['8,5%', '85'],
  ['5,5%', '55'],
  ['3%', '3'],
  ['2%', '2'],
];

const atRate = (of: string, name: string): Line<Sums>[] => [
  { of, label: 'podstawa opodatkowania', value: (sums) => (sums as any)[`podstawaOpod_${name}`] ?? 0 },
  { of, label: 'ryczałt', value: (sums) => (sums as any)[`ryczalt_${name}`] ?? 0 },
];

/** PIT-28. */
export const lumpSumLines: Section[] = [
  {
    title: 'Przychody',
    ofTaxpayer: [
      { label: 'Działalność gospodarcza', value: 'sumDzial_28' },
      { label: 'Spółki', value: 'sumDzialSpolki_28' },
      { label: 'Najem', value: 'sumNajem_28' },
      { label: 'Sprzedaż przetworzonych produktów', value: 'spozyw_2_28' },
      { label: 'Przychody niezaewidencjonowane', value: 'sumArt17_28' },
      { label: 'Razem', value: 'doch', result: true },
      { label: 'Odliczenia od przychodu', value: 'odliczeniaOgolem_28' },
      ...badDebtLines,
    ],
  },
  {
    title: 'Ryczałt',
    ofTaxpayer: [
      ...RATES.flatMap(([label, rate]) => atRate(`Stawka ${label}`, `${rate}_28`)),
      ...atRate('Najem 8,5%', '85_28_najem'),
      ...atRate('Najem 12,5%', '125_28_najem'),
      ...atRate('Przychody niezaewidencjonowane', 'art17_28'),
      { label: 'Razem', value: 'sumaRycz_28', result: true },
    ],
  },
  {
    title: 'Rozliczenie',
    ofReturn: [
      { label: 'Doliczenia do ryczałtu', value: ({ podatek, sumyPodatnik }) => podatek - sumyPodatnik.sumaRycz_28 },
      { label: 'Odliczenia od ryczałtu', value: ({ podatek, podatekPoOdliczeniach }) => podatek - podatekPoOdliczeniach },
      { label: 'Zapłacony ryczałt', value: ({ sumyPodatnik }) => sumyPodatnik.wplaconyRyczalt_28 },
    ],
  },
  RESULT,
];
