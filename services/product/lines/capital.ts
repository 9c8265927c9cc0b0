import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { Config } from '#settings/Config';
import { grosze, positive, wholeZlote } from '../../tax/amounts';
import { flatRateTax } from '../../tax/balance';
import { LINEAR_RATE } from '../../tax/linearTax';
import { listForeign } from '../attachments/foreign';
import { organisation, type Section, toPay, toRefund } from './Line';

const revenue = ({ przychPit8C_E, przychPit8C_F }: SumyPrzychody) => przychPit8C_E + przychPit8C_F;
const cost = ({ kosztPit8C_E, kosztPit8C_F }: SumyPrzychody) => kosztPit8C_E + kosztPit8C_F;
/** In grosze, of which a fraction would be rounded to another złoty. */
const profit = ({ przychKrypto, kosztKrypto, kosztKryptoPoprzRok }: SumyPrzychody) =>
  grosze(przychKrypto) - grosze(kosztKrypto) - grosze(kosztKryptoPoprzRok);
const baseOfCurrencies = (sums: SumyPrzychody) => wholeZlote(positive(profit(sums))) / 100;
/** In per cent; a treaty may lower it for the part of the base that comes from abroad. */
const rateOf = (tax: number, base: number) => (base ? (100 * tax) / base : LINEAR_RATE);

/** What is left of the flat-rate tax on dividends and interest from abroad. */
const leftOnDividends = ({ podatek_zagranica_pit38_zaokr, sumyPodatnik }: DaneKreatora) => {
  const { kwota_pit38_zagranica_30a_9: paid, kwota_pit38_zryczaltowany_zagranica: tax } = sumyPodatnik;
  return flatRateTax(0, grosze(tax), grosze(paid), Boolean(podatek_zagranica_pit38_zaokr)) / 100;
};

/** PIT-38. */
const sections: Section[] = [
  {
    title: 'Dochody z kapitałów pieniężnych',
    ofTaxpayer: [
      { of: 'PIT-8C', label: 'przychód', value: 'przychPit8C_E', position: 20, together: 'PIT-8C' },
      { of: 'PIT-8C', label: 'koszty', value: 'kosztPit8C_E', position: 21, together: 'PIT-8C' },
      { of: 'Inne przychody', label: 'przychód', value: 'przychPit8C_F', position: 22, together: 'others' },
      { of: 'Inne przychody', label: 'koszty', value: 'kosztPit8C_F', position: 23, together: 'others' },
      { of: 'Razem', label: 'przychód', value: revenue, position: 24, result: true },
      { of: 'Razem', label: 'koszty', value: cost, position: 25, result: true },
    ],
  },
  {
    title: 'Podatek od kapitałów pieniężnych',
    ofTaxpayer: [
      { label: 'Dochód', value: (sums) => (sums.stratPit38 ? undefined : sums.dochPit38), position: 26, result: true },
      { label: 'Strata', value: 'stratPit38', position: 27 },
      { label: 'Straty z lat ubiegłych', value: 'kwota_stratyPit38', position: 28 },
      { label: 'Podstawa obliczenia podatku', value: 'podstawaObliczeniaPodatku', position: 29, result: true, whole: true },
      {
        of: 'Stawka podatku',
        label: 'od kapitałów',
        value: ({ podatekPit38, podstawaObliczeniaPodatku }) => rateOf(podatekPit38, podstawaObliczeniaPodatku),
        position: 30,
        result: true,
      },
      { label: 'Podatek', value: 'podatekPit38', position: 31, result: true },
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
      { label: 'Dochód', value: (sums) => positive(profit(sums)) / 100, position: 37 },
      { label: 'Koszty do odliczenia za rok', value: (sums) => positive(-profit(sums)) / 100, position: 38 },
      { label: 'Podstawa obliczenia podatku', value: baseOfCurrencies, position: 39, whole: true, together: 'base' },
      {
        of: 'Stawka podatku',
        label: 'od walut',
        value: (sums) => baseOfCurrencies(sums) && rateOf(sums.podatekKrypto, baseOfCurrencies(sums)),
        position: 40,
        together: 'base',
      },
      { label: 'Podatek', value: 'podatekKrypto', position: 41, together: 'base' },
      { label: 'Podatek zapłacony za granicą', value: 'kwota_pit38_zagranica_30b_5e', position: 42 },
      {
        label: 'Podatek należny od walut',
        value: ({ podatekNalzenyPit38, roznicaPodatkuPit38 }) => podatekNalzenyPit38 - roznicaPodatkuPit38,
        position: 43,
        whole: true,
      },
    ],
  },
  {
    title: 'Rozliczenie',
    ofReturn: [
      { label: 'Podatek należny', value: (dane) => dane.suma_podatek(), result: true },
      { label: 'Do zapłaty', value: toPay, position: 'toPay', result: true },
      { label: 'Do zwrotu', value: toRefund, position: 'toRefund' },
      {
        of: 'Dywidendy i odsetki z zagranicy',
        label: 'podatek po odliczeniu zapłaconego tam',
        value: leftOnDividends,
        position: 47,
      },
    ],
    ofTaxpayer: [
      {
        of: 'Podatek zryczałtowany',
        label: 'niepobrany przez płatnika',
        value: 'kwota_pit38_zryczaltowany_nie_pobrany',
        position: 44,
      },
      {
        of: 'Dywidendy i odsetki z zagranicy',
        label: 'podatek zryczałtowany',
        value: 'kwota_pit38_zryczaltowany_zagranica',
        position: 45,
      },
      {
        of: 'Dywidendy i odsetki z zagranicy',
        label: 'podatek zapłacony za granicą',
        value: 'kwota_pit38_zagranica_30a_9',
        position: 46,
      },
      { label: 'Zaliczki przekazane płatnikowi', value: 'pit38ZaliczkiPrzekazanePlatnikowi', position: 48, whole: true },
    ],
  },
  {
    title: 'Według miesięcy',
    ofTaxpayer: Config.MONTHS_KEYS.map((month, index) => ({
      of: 'Podatek zryczałtowany',
      label: Config.MONTHS[index],
      value: `kwota_pit38_zryczaltowany_dochodowy_${month}` as const,
      position: 51 + index,
      whole: true,
    })),
  },
  {
    title: 'Informacje dodatkowe',
    details: [
      { label: 'Rodzaj korekty', position: 7, value: (dane) => dane.isCorrection() && dane.rodzajKorekty },
      {
        label: 'Dochody z art. 45 ust. 3c',
        position: 63,
        value: (dane) => dane.przychodyArt45Ust3c > 0 && dane.przychodyArt45Ust3c.toFixed(2),
      },
      ...organisation(64),
      { label: 'Liczba załączników PIT/ZG', position: 69, value: (dane) => listForeign(dane).length },
    ],
  },
];

export const capitalLines = sections.map((section): Section => ({ ...section, numbered: 'PIT-38' }));
