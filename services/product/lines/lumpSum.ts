import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { Config } from '#settings/Config';
import { DataFormatter } from '#util/DataFormatter';
import { type Detail, type Line, organisationAt, type Section, toPay, toRefund } from './Line';

/** The rates in the order of the form, as members spell them, with their per cent. */
const RATES = {
  '2_28': 2,
  '3_28': 3,
  '55_28': 5.5,
  '85_28_najem': 8.5,
  '85_28': 8.5,
  '10_28': 10,
  '12_28': 12,
  '125_28_najem': 12.5,
  '125_28': 12.5,
  '14_28': 14,
  '15_28': 15,
  '17_28': 17,
};
/** What the tax office found unrecorded comes last, with rates of its own. */
const UNRECORDED = 'art17_28';
type Rate = keyof typeof RATES | typeof UNRECORDED;
const RECORDED = Object.keys(RATES) as (keyof typeof RATES)[];
/** A business has no rate for rent, and 2% is for farmers alone. */
const WITHOUT_RENT = RECORDED.filter((rate) => !rate.endsWith('najem'));
const OF_BUSINESS = WITHOUT_RENT.slice(1);
const ALL = [...RECORDED, UNRECORDED] as const;
const ALL_WITHOUT_RENT = [...WITHOUT_RENT, UNRECORDED] as const;

/** Those of the taxpayer's sums that only the lump sum has are no members of an empty record. */
const amount = (sums: SumyPrzychody, name: string) => Number(sums[name as keyof SumyPrzychody] ?? 0);
const total = (sums: SumyPrzychody, rates: readonly Rate[], part: (sums: SumyPrzychody, rate: Rate) => number) =>
  rates.reduce((sum, rate) => sum + part(sums, rate), 0);

function nameOf(rate: Rate): string {
  if (rate === UNRECORDED) return 'Przychody niezaewidencjonowane';
  return `${rate.endsWith('najem') ? 'Najem' : 'Stawka'} ${DataFormatter.dotToComa(RATES[rate])}%`;
}

/** A line for each rate, in the positions from `first` on; they are named as the rows of the computation. */
function byRate(
  first: number,
  label: string,
  rates: readonly Rate[],
  part: (sums: SumyPrzychody, rate: Rate) => number,
  whole?: true,
): Line<SumyPrzychody>[] {
  return rates.map((rate, index) => ({
    of: nameOf(rate),
    label,
    value: (sums) => part(sums, rate),
    position: first + index,
    whole,
  }));
}

/** The same with their total in the position after them. */
function withTotal(
  first: number,
  label: string,
  rates: readonly Rate[],
  part: (sums: SumyPrzychody, rate: Rate) => number,
): Line<SumyPrzychody>[] {
  const sum: Line<SumyPrzychody> = {
    of: 'Razem',
    label,
    value: (sums) => total(sums, rates, part),
    position: first + rates.length,
  };
  return [...byRate(first, label, rates, part), sum];
}

const member =
  (prefix: string, suffix = '') =>
  (sums: SumyPrzychody, rate: Rate) =>
    amount(sums, `${prefix}_${rate}${suffix}`);

const unrecorded = (sums: SumyPrzychody) => sums.sumArt17_28;
const revenue = (sums: SumyPrzychody, rate: Rate) => (rate === UNRECORDED ? unrecorded(sums) : amount(sums, `sum_${rate}`));
const general = member('przyslugujaceOdliczenia');
const ofBusiness = member('przyslugujaceOdliczenia', '_etoll');
const [raised, lowered, earlier] = [member('pitwz', 'zw'), member('pitwz', 'zm'), member('odlNieodlPoprzLatach')];
const deducted = (sums: SumyPrzychody, rate: Rate) => revenue(sums, rate) - general(sums, rate) - ofBusiness(sums, rate);
const withClaims = (sums: SumyPrzychody, rate: Rate) => deducted(sums, rate) + raised(sums, rate) - lowered(sums, rate);

const health = (sums: SumyPrzychody) => sums.skladkiZdrow;
const terminal = (sums: SumyPrzychody) => sums.terminal_28;
const ofReliefs = (sums: SumyPrzychody) => sums.odliczeniaOdDochoduPITO - terminal(sums);
/** What each revenue bears a share of, but for housing. */
const fromAll = (sums: SumyPrzychody) => sums.stratyZLatUbieglych__Dekl + sums.skladkiSpol + ofReliefs(sums);
const afterReliefs = (sums: SumyPrzychody) => sums.sumSum_28 + unrecorded(sums) - fromAll(sums);
const interest = (sums: SumyPrzychody) => sums.kwota_pitd_odsetki_pit28;

/** No more of it counts than there is tax here. */
const taxAbroad = (sums: SumyPrzychody) => Math.min(sums.podZaGranica_28, sums.sumaRycz_28 + sums.doliczDoRycz_28);
const taxBeforeReliefs = (sums: SumyPrzychody) => sums.sumaRycz_28 + sums.doliczDoRycz_28 - taxAbroad(sums);
const reliefsFromTax = (sums: SumyPrzychody) =>
  sums.ulga_wyszkolenie_uczniow__dekl + sums.umowa_aktywizacyjna__dekl + sums.kwota_innej_ulgi_od_podatku__dekl;

const exempt = (position: number, label: string, name: keyof SumyPrzychody): Detail => ({
  label,
  position,
  value: ({ sumyPodatnik }) => amount(sumyPodatnik, name) && 1,
});

const RETURN = 'przychPolskiLadPowrotUst152Limit';
const FAMILY = 'przychPolskiLad4PlusUst153Limit';
const SENIOR = 'przychPolskiLadEmerytUst154Limit';

const sections: Section[] = [
  {
    title: 'Przychody wolne od podatku',
    details: [
      exempt(19, 'Ulga na powrót', RETURN),
      exempt(21, 'Ulga dla rodzin 4+', FAMILY),
      exempt(23, 'Ulga dla pracujących seniorów', SENIOR),
    ],
    ofTaxpayer: [
      { of: 'Ulga na powrót', label: 'przychód', value: RETURN, position: 20 },
      { of: 'Ulga dla rodzin 4+', label: 'przychód', value: FAMILY, position: 22 },
      { of: 'Ulga dla pracujących seniorów', label: 'przychód', value: SENIOR, position: 24 },
    ],
  },
  {
    title: 'Przychody według stawek',
    ofTaxpayer: [
      ...withTotal(25, 'działalność', OF_BUSINESS, member('dzial')),
      ...withTotal(35, 'spółki', OF_BUSINESS, member('dzialSpolki')),
      { of: 'Najem 8,5%', label: 'przychód', value: 'najem_85_28', position: 45 },
      { of: 'Najem 12,5%', label: 'przychód', value: 'najem_125_28', position: 46 },
      { of: 'Razem', label: 'najem', value: 'sumNajem_28', position: 47 },
      { of: 'Stawka 2%', label: 'sprzedaż przetworzonych produktów', value: 'spozyw_2_28', position: 48 },
      { of: 'Razem', label: 'sprzedaż przetworzonych produktów', value: 'spozyw_2_28', position: 49 },
      ...withTotal(50, 'wszystkie przychody', RECORDED, revenue),
      ...withTotal(63, 'przychody niezaewidencjonowane', WITHOUT_RENT, member('art17')),
      ...byRate(74, 'udział w przychodach (%)', RECORDED, member('udzial1')),
      ...byRate(86, 'udział niezaewidencjonowanych (%)', WITHOUT_RENT, (sums, rate) => {
        const whole = sums.sumSum_28 + unrecorded(sums);
        return whole && (100 * amount(sums, `art17_${rate}`)) / whole;
      }),
    ],
  },
  {
    title: 'Odliczenia od przychodu',
    ofTaxpayer: [
      { label: 'Straty z lat ubiegłych', value: 'stratyZLatUbieglych__Dekl', position: 96 },
      { label: 'Składki na ubezpieczenia społeczne', value: 'skladkiSpol', position: 97 },
      { of: 'Odliczenia od przychodu', label: 'z PIT/O', value: ofReliefs, position: 98 },
      { of: 'Przychód', label: 'po odliczeniu strat, składek i ulg', value: afterReliefs, position: 99, result: true },
      { of: 'Odliczenia mieszkaniowe', label: 'odsetki', value: interest, position: 100 },
      {
        of: 'Przychód',
        label: 'po odliczeniu odsetek',
        value: (sums) => afterReliefs(sums) - interest(sums),
        position: 101,
      },
      { label: 'Połowa składek na ubezpieczenie zdrowotne', value: health, position: 104 },
      { of: 'Terminal płatniczy', label: 'odliczenie', value: terminal, position: 105 },
      { of: 'Razem', label: 'składki zdrowotne i terminal', value: (sums) => health(sums) + terminal(sums), position: 106 },
      ...byRate(107, 'odliczenia', ALL, general),
      ...byRate(120, 'składki zdrowotne i terminal', [...OF_BUSINESS, UNRECORDED], ofBusiness),
      ...byRate(130, 'przychód po odliczeniach', ALL, deducted),
      {
        of: 'Razem',
        label: 'przychód po odliczeniach',
        value: (sums) => total(sums, ALL, deducted),
        position: 143,
        result: true,
      },
    ],
    ofReturn: [
      {
        of: 'Odliczenia mieszkaniowe',
        label: 'wydatki',
        value: ({ pit28wydatkiMieszkanioweWAktRoku: whole, sumyPodatnik }: DaneKreatora) => whole - interest(sumyPodatnik),
        position: 102,
      },
      {
        of: 'Razem',
        label: 'odliczenia',
        value: ({ pit28wydatkiMieszkanioweWAktRoku: housing, sumyPodatnik: sums }: DaneKreatora) => fromAll(sums) + housing,
        position: 103,
      },
    ],
  },
  {
    title: 'Złe długi',
    ofTaxpayer: [
      { of: 'Zwiększenie', label: 'kwota', value: (sums) => total(sums, ALL_WITHOUT_RENT, raised), position: 144 },
      ...byRate(145, 'zwiększenie za wierzytelności', ALL_WITHOUT_RENT, raised),
      { of: 'Razem', label: 'zwiększenie', value: (sums) => total(sums, ALL_WITHOUT_RENT, raised), position: 156 },
      { of: 'Zmniejszenie', label: 'kwota', value: 'pitwzSumaZm', position: 157 },
      ...byRate(158, 'zmniejszenie za wierzytelności', ALL_WITHOUT_RENT, lowered),
      { of: 'Razem', label: 'zmniejszenie', value: (sums) => total(sums, ALL_WITHOUT_RENT, lowered), position: 169 },
      {
        of: 'Zmniejszenie',
        label: 'do odliczenia w następnych latach',
        value: (sums) => sums.pitwzSumaZm - total(sums, ALL_WITHOUT_RENT, lowered),
        position: 170,
      },
      ...byRate(171, 'przychód po zwiększeniu i zmniejszeniu', ALL_WITHOUT_RENT, withClaims),
      {
        of: 'Razem',
        label: 'przychód po zwiększeniu i zmniejszeniu',
        value: (sums) => total(sums, ALL_WITHOUT_RENT, withClaims),
        position: 182,
      },
      { of: 'Zmniejszenie', label: 'z lat ubiegłych', value: (sums) => total(sums, ALL_WITHOUT_RENT, earlier), position: 183 },
      ...byRate(184, 'zmniejszenie z lat ubiegłych', ALL_WITHOUT_RENT, earlier),
    ],
  },
  {
    title: 'Ryczałt',
    ofTaxpayer: [
      ...byRate(195, 'podstawa', ALL, member('podstawaOpod'), true),
      { of: 'Przychody za granicą', label: 'z najmu', value: 'przychodyZagrArt12Ust1Pkt4litA', position: 208 },
      { of: 'Przychody za granicą', label: 'z podobnych usług', value: 'przychodyZagrArt12Ust1Pkt4litBG', position: 209 },
      ...byRate(210, 'ryczałt', ALL, member('ryczalt')),
      { of: 'Razem', label: 'ryczałt', value: 'sumaRycz_28', position: 223, result: true },
    ],
  },
  {
    title: 'Podatek',
    ofTaxpayer: [
      { label: 'Doliczenia do ryczałtu', value: 'doliczDoRycz_28', position: 224 },
      { of: 'Doliczenia do ryczałtu', label: 'z art. 27 ust. 8', value: 'wtymDoliczDoRycz_28', position: 225 },
      { label: 'Podatek zapłacony za granicą', value: taxAbroad, position: 226 },
      { of: 'Ryczałt', label: 'po doliczeniach', value: taxBeforeReliefs, position: 227, result: true },
      { of: 'Odliczenia od ryczałtu', label: 'z PIT/O', value: reliefsFromTax, position: 228 },
      {
        of: 'Ryczałt',
        label: 'po odliczeniach',
        value: (sums) => taxBeforeReliefs(sums) - reliefsFromTax(sums),
        position: 229,
        result: true,
      },
      ...Config.MONTHS.map(
        (month, index): Line<SumyPrzychody> => ({
          of: 'Należny ryczałt',
          label: month,
          value: ({ dzialGosp }) => Number(dzialGosp[`mies${index + 1}` as keyof typeof dzialGosp]),
          position: 238 + index,
          whole: true,
        }),
      ),
      { of: 'Przychody', label: 'z okresu zawieszenia', value: (sums) => sums.przychDzialGospZawiesz ?? 0, position: 250 },
    ],
    ofReturn: [{ label: 'Odliczenia mieszkaniowe', value: 'pit28ulgiMieszkanioweWAktRoku', position: 230 }],
  },
  {
    title: 'Rozliczenie',
    ofReturn: [
      { label: 'Podatek należny', value: (dane) => dane.suma_podatek(), position: 231, result: true, whole: true },
      { label: 'Do zapłaty', value: toPay, position: 'toPay', result: true, whole: true },
      { label: 'Do zwrotu', value: toRefund, position: 'toRefund', whole: true },
    ],
    ofTaxpayer: [
      { label: '20% ryczałtu z roku zwolnienia', value: 'nalezRyczZwol20_28', position: 233, whole: true },
      { label: 'Zapłacony ryczałt', value: 'wplaconyRyczalt_28', position: 235, whole: true },
    ],
    details: [
      {
        label: 'Rok zwolnienia',
        position: 232,
        value: ({ sumyPodatnik: sums }) => sums.nalezRyczZwol20_28 && sums.rokNalezRyczZwol20_28,
      },
      // 1: all of the year is exempt as that of a new business, 2: a part, 3: nothing.
      { label: 'Zwolnienie w tym roku', position: 234, value: ({ sumyPodatnik }) => sumyPodatnik.zwolnienieArt21_28 },
    ],
  },
];

/** PIT-28. */
export const lumpSumLines: Section[] = [
  ...sections.map((section): Section => ({ ...section, numbered: 'PIT-28' })),
  organisationAt(251),
];
