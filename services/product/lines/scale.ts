import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { Source } from '../../tax/revenue';
import { badDebtLines, ipBoxLines, newBusinessLines } from './business';
import { type Line, RESULT, type Section, type Sums } from './Line';

/** The lines of a source of income by the end of its members. */
const ofSource = (of: string, source: Source): Line<Sums>[] =>
  [
    ['przychód', 'przych'],
    ['koszty', 'koszt'],
    ['dochód', 'doch'],
    ['strata', 'strat'],
    ['zaliczki', 'zal'],
  ].map(([label, member]) => ({ of, label, value: (sums) => (sums as any)[member + source] ?? 0 }));

/** The lines of a business, whose sums keep no loss apart. */
const ofBusiness = (of: string, source: 'DzialGosp' | 'SpecjalnaRolna'): Line<Sums>[] => {
  const revenue = ({ dzialGosp }: Sums) => dzialGosp[`przych${source}`];
  const cost = ({ dzialGosp }: Sums) => dzialGosp[`koszt${source}`];
  return [
    { of, label: 'przychód', value: revenue },
    { of, label: 'koszty', value: cost },
    { of, label: 'dochód', value: (sums) => Math.max(revenue(sums) - cost(sums), 0) },
    { of, label: 'strata', value: (sums) => Math.max(cost(sums) - revenue(sums), 0) },
  ];
};

/** What each source of income has brought. A source without its lines does not compile. */
const SOURCES: Record<Source, Line<Sums>[]> = {
  StosunekPracy: [...ofSource('Praca', 'StosunekPracy'), { label: 'Praca: koszty 50%', value: 'kosztStosPracyArt22__dekl' }],
  // Pensions have no costs.
  EmerytKrajowe: [
    { of: 'Emerytury i renty', label: 'przychód', value: 'przychEmerytKrajowe' },
    { of: 'Emerytury i renty', label: 'dochód', value: 'przychEmerytKrajowe' },
    { of: 'Emerytury i renty', label: 'zaliczki', value: 'zalEmerytKrajowe' },
  ],
  DzialOsobista: ofSource('Działalność wykonywana osobiście', 'DzialOsobista'),
  PrawaAutor: ofSource('Prawa autorskie', 'PrawaAutor'),
  InneZrodla: ofSource('Inne źródła', 'InneZrodla'),
  DzialGosp: ofBusiness('Działalność gospodarcza', 'DzialGosp'),
  SpecjalnaRolna: ofBusiness('Działy specjalne', 'SpecjalnaRolna'),
  Najem: ofSource('Najem', 'Najem'),
  Nierej: ofSource('Działalność nierejestrowana', 'Nierej'),
  Zbycie: ofSource('Sprzedaż rzeczy', 'Zbycie'),
  PrzetwProdukty: ofSource('Sprzedaż przetworzonych produktów', 'PrzetwProdukty'),
};

const both = (dane: DaneKreatora, member: keyof SumyPrzychody): number =>
  Number(dane.sumyPodatnik[member]) + Number(dane.sumyMalzonek[member]);

/** PIT-37 and PIT-36: the second one has sources that the first one has not. */
export const scaleLines: Section[] = [
  {
    title: 'Dochody',
    ofPersons: [
      ...Object.values(SOURCES).flat(),
      ...newBusinessLines,
      { of: 'Razem', label: 'przychód', value: 'przych', result: true },
      { of: 'Razem', label: 'koszty', value: 'koszt' },
      { of: 'Razem', label: 'dochód', value: 'doch', result: true },
      { of: 'Razem', label: 'zaliczki', value: 'zal', result: true },
    ],
  },
  {
    title: 'Przychody wolne od podatku',
    ofPersons: [
      { label: 'Praca', value: 'przychStosPracyDo26RokuLimit' },
      { label: 'Umowy zlecenia', value: 'przychUmZlecDo26RokuLimit' },
      { label: 'Praktyki i staże', value: 'przychPraktykiDo26RokuLimit' },
      { label: 'Zasiłek macierzyński', value: 'przychMacierzLimit' },
      { label: 'Działalność gospodarcza', value: 'przychDzialGospLimit' },
    ],
  },
  {
    title: 'Odliczenia od dochodu',
    ofPersons: [
      { label: 'Doliczony dochód dzieci', value: 'pitmKwotaDochodu' },
      { label: 'Straty z lat ubiegłych', value: 'stratyZLatUbieglych__Dekl' },
      { label: 'Składki na ubezpieczenia społeczne', value: 'skladkiSpol' },
      { label: 'Ulgi i darowizny', value: 'odliczeniaOdDochoduPITO' },
      { label: 'Badania i rozwój', value: 'odliczeniaPITBRakt' },
      ...badDebtLines,
    ],
  },
  {
    title: 'Obliczenie podatku',
    ofReturn: [
      { label: 'Dochód po odliczeniach', value: 'dochodDoOpodatkowania', result: true },
      { label: 'Odliczenia mieszkaniowe od dochodu', value: 'pit36wydatkiMieszkanioweWAktRoku' },
      { label: 'Podstawa obliczenia podatku', value: 'podstawaObliczeniaPodatku', result: true },
      { label: 'Obliczony podatek', value: 'obliczonyPodatek', result: true },
      { label: 'Doliczenia do podatku', value: ({ podatek, obliczonyPodatek }) => podatek - obliczonyPodatek },
      { label: 'Ulga na dzieci', value: (dane) => both(dane, 'ulgaNaDzieci') },
      {
        label: 'Inne odliczenia od podatku',
        value: (dane) => dane.podatek - dane.podatekPoOdliczeniach - both(dane, 'ulgaNaDzieci'),
      },
      { label: 'Zwrot niewykorzystanej ulgi na dzieci', value: 'roznicaUZ' },
    ],
  },
  { title: 'Podatek od kwalifikowanych praw', ofPersons: ipBoxLines },
  RESULT,
];
