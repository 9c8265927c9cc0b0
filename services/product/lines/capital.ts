import { RESULT, type Section, type Sums } from './Line';

const revenue = ({ przychPit8C_E, przychPit8C_F }: Sums) => przychPit8C_E + przychPit8C_F;
const cost = ({ kosztPit8C_E, kosztPit8C_F }: Sums) => kosztPit8C_E + kosztPit8C_F;
const profit = ({ przychKrypto, kosztKrypto, kosztKryptoPoprzRok }: Sums) => przychKrypto - kosztKrypto - kosztKryptoPoprzRok;

/** PIT-38. */
export const capitalLines: Section[] = [
  {
    title: 'Dochody z kapitałów pieniężnych',
    ofTaxpayer: [
      { of: 'PIT-8C', label: 'przychód', value: 'przychPit8C_E', position: 20 },
      { of: 'PIT-8C', label: 'koszty', value: 'kosztPit8C_E', position: 21 },
      { of: 'Inne przychody', label: 'przychód', value: 'przychPit8C_F', position: 22 },
      { of: 'Inne przychody', label: 'koszty', value: 'kosztPit8C_F', position: 23 },
      { of: 'Razem', label: 'przychód', value: revenue, position: 24 },
      { of: 'Razem', label: 'koszty', value: cost, position: 25 },
    ],
  },
  {
    title: 'Podatek od kapitałów pieniężnych',
    ofTaxpayer: [
      { label: 'Dochód', value: 'dochPit38', position: 26, result: true },
      { label: 'Strata', value: 'stratPit38', position: 27 },
      { label: 'Straty z lat ubiegłych', value: 'kwota_stratyPit38', position: 28 },
      { label: 'Podstawa obliczenia podatku', value: 'podstawaObliczeniaPodatku', position: 29, whole: true },
      { label: 'Podatek', value: 'podatekPit38', position: 31 },
      { label: 'Podatek zapłacony za granicą', value: 'kwota_pit38_zagranica_30b_5a', position: 32 },
      { label: 'Podatek należny od kapitałów', value: 'roznicaPodatkuPit38', position: 33, whole: true },
    ],
  },
  {
    title: 'Waluty wirtualne',
    ofTaxpayer: [
      { label: 'Przychód', value: 'przychKrypto', position: 34 },
      { label: 'Koszty tego roku', value: 'kosztKrypto', position: 35 },
      { label: 'Koszty z lat ubiegłych', value: 'kosztKryptoPoprzRok', position: 36 },
      { label: 'Dochód', value: (sums) => Math.max(profit(sums), 0), position: 37 },
      { label: 'Koszty do odliczenia za rok', value: (sums) => Math.max(-profit(sums), 0), position: 38 },
      { label: 'Podstawa obliczenia podatku', value: (sums) => Math.round(Math.max(profit(sums), 0)), position: 39, whole: true },
      { label: 'Podatek', value: (sums) => sums.podatekKrypto ?? 0, position: 41 },
      { label: 'Podatek zapłacony za granicą', value: 'kwota_pit38_zagranica_30b_5e', position: 42 },
      {
        label: 'Podatek należny od walut',
        value: ({ podatekNalzenyPit38, roznicaPodatkuPit38 }) => podatekNalzenyPit38 - roznicaPodatkuPit38,
        position: 43,
        whole: true,
      },
    ],
  },
  RESULT,
];
