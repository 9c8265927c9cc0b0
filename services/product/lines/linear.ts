import { badDebtLines, ipBoxLines, newBusinessLines } from './business';
import { RESULT, type Section } from './Line';

/** PIT-36L. */
export const linearLines: Section[] = [
  {
    title: 'Dochód',
    ofTaxpayer: [
      { label: 'Przychód', value: 'przych', result: true },
      { label: 'Koszty', value: 'koszt' },
      ...newBusinessLines,
      { label: 'Dochód', value: 'doch', result: true },
    ],
  },
  {
    title: 'Odliczenia od dochodu',
    ofTaxpayer: [
      { label: 'Straty z lat ubiegłych', value: 'stratyZLatUbieglych__Dekl' },
      { label: 'Składki na ubezpieczenia społeczne', value: 'skladkiSpol' },
      { label: 'Składki na ubezpieczenie zdrowotne', value: 'skladkiZdrow' },
      { label: 'Ulgi i darowizny', value: 'odliczeniaOdDochoduPITO' },
      { label: 'Badania i rozwój', value: 'odliczeniaPITBRakt' },
      ...badDebtLines,
    ],
  },
  {
    title: 'Obliczenie podatku',
    ofReturn: [
      { label: 'Podstawa obliczenia podatku', value: 'podstawaObliczeniaPodatku', result: true },
      { label: 'Obliczony podatek', value: 'obliczonyPodatek', result: true },
      { label: 'Doliczenia do podatku', value: ({ podatek, obliczonyPodatek }) => podatek - obliczonyPodatek },
      { label: 'Odliczenia od podatku', value: ({ podatek, podatekPoOdliczeniach }) => podatek - podatekPoOdliczeniach },
      { label: 'Zapłacone zaliczki', value: ({ sumyPodatnik }) => sumyPodatnik.zal },
    ],
  },
  { title: 'Podatek od kwalifikowanych praw', ofTaxpayer: ipBoxLines },
  RESULT,
];
