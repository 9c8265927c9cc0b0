import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { DanePrzychody } from '#pit/DanePrzychody';
import type { PAID } from '#pit/income/revenue';
import { ofYear, type TaxYear } from '#settings/taxYears';
import { COSTS_HELP } from '../costKinds';

export type Pit11Page = ContentContext<DanePrzychody>;

/** The numbers of a field on the form: from 2022 on, in 2021, in 2019 and 2020, before. A form that lacks the field has none. */
type Numbers = readonly [from2022?: number, in2021?: number, from2019?: number, before?: number];
/** No later form has the field. */
const GONE = [undefined, undefined, undefined] as const;
const OLD = GONE.length;

/** The PIT-11 that payers fill in for a tax year, and which of a field's numbers it has. */
const FORMS: Record<TaxYear, { variant: string; numbers: 0 | 1 | 2 | typeof OLD }> = {
  2016: { variant: '23', numbers: OLD },
  2017: { variant: '23', numbers: OLD },
  2018: { variant: '24', numbers: OLD },
  2019: { variant: '25 lub 26', numbers: 2 },
  2020: { variant: '25 lub 26', numbers: 2 },
  2021: { variant: '27', numbers: 1 },
  2022: { variant: '29', numbers: 0 },
  2023: { variant: '29', numbers: 0 },
};

/** Incomes and totals are computed. */
type Column = 'revenue' | 'cost' | 'income' | 'advance' | 'total' | 'part' | 'other';

export interface Pit11Field {
  name: MemberName<DanePrzychody>;
  label: string;
  numbers: Numbers;
  column: Column;
  help?: string;
  /** The field belongs to forms that came with the prepared return, or only to those that were typed in. */
  twojEpit?: boolean;
}

/** Fields that are closed and opened together. */
export interface Pit11Group {
  title: string;
  fields: Pit11Field[];
}

/** A row of the form: what one source brought. Its costs belong to the revenue that stands before them. */
export interface Pit11Source extends Pit11Group {
  /** Whose contributions are due on it, where they are. */
  insured?: 'young' | 'seniors' | 'others';
}

/** Revenues with their total, which the form has too. */
export interface Pit11Sum {
  total: Pit11Field;
  parts: Pit11Field[];
}

const inColumn =
  (column: Column, label: string) =>
  (name: MemberName<DanePrzychody>, ...numbers: Numbers): Pit11Field => ({ column, label, name, numbers });

/** What is revenue here has its rule in the computation. */
type RevenueField = (name: (typeof PAID)[number], ...numbers: Numbers) => Pit11Field;

const revenue: RevenueField = inColumn('revenue', 'Przychód');
const cost = inColumn('cost', 'Koszty uzyskania przychodów');
const income = inColumn('income', 'Dochód');
const exempt = inColumn('other', 'Dochód zwolniony od podatku');
const advance = inColumn('advance', 'Zaliczka pobrana przez płatnika');
const costOfJob: typeof cost = (...args) => ({ ...cost(...args), help: COSTS_HELP });
const revenueOfWorks: RevenueField = inColumn('revenue', 'Przychód według art. 22 ust. 9 pkt 3 ustawy');
const costOfWorks = inColumn('cost', 'Koszt uzyskania przychodu według art. 22 ust. 9 pkt 3 ustawy');
const costOfRights = inColumn('cost', 'Koszt uzyskania przychodu');
const revenueOfRights: RevenueField = inColumn(
  'revenue',
  'Przychody, do których zastosowano koszty na podstawie art. 22 ust. 9 pkt 1-3 ustawy',
);

export const foreignPensions: Pit11Source = {
  title: 'Emerytury zagraniczne',
  insured: 'others',
  fields: [
    revenue('przychEmeryturyZagr', 50, 43, 43, 39),
    income('_dochodEmeryturyZagr', 51),
    advance('zalEmeryturyZagr', 53, 46, 46, 42),
  ],
};

/** The rows of the form in their order. */
export const sources: readonly Pit11Source[] = [
  {
    title: 'Należności ze stosunku pracy',
    insured: 'others',
    fields: [
      revenue('przychStosPracy', 29, 29, 29, 29),
      costOfJob('kosztStosPracy', 30, 30, 30, 30),
      income('_dochodStosPracy', 31, 31, 31, 31),
      exempt('dochZwol1', ...GONE, 32),
      advance('zalStosPracy', 33, 33, 33, 33),
      revenueOfWorks('przychStosPracyArt22', 34, 34, 34, 34),
      costOfWorks('kosztStosPracyArt22', 35, 35, 35, 35),
    ],
  },
  {
    title: 'Należności z tytułu członkostwa w rolniczej spółdzielni',
    fields: [
      revenue('przychRolnSpoldz', ...GONE, 36),
      income('_dochodRolnSpoldz', ...GONE, 37),
      advance('zalRolnSpoldz', ...GONE, 38),
    ],
  },
  {
    title: 'Należności ze stosunku pracy otrzymane do ukończenia 26. roku życia',
    insured: 'young',
    fields: [
      revenue('przychStosPracyDo26Roku', 36, 36, 36),
      costOfJob('kosztStosPracyDo26Roku', 37, 37, 37),
      income('_dochodStosPracyDo26Roku', 38, 38, 38),
      advance('zalStosPracyDo26Roku', 40, 40, 40),
      revenueOfWorks('przychStosPracyArt22Do26Roku', 41, 41, 41),
      costOfWorks('kosztStosPracyArt22Do26Roku', 42, 42, 42),
    ],
  },
  {
    title: 'Należności ze stosunku pracy otrzymane od ukończenia wieku emerytalnego',
    insured: 'seniors',
    fields: [
      revenue('przychStosPracyEmeryt', 43),
      costOfJob('kosztStosPracyEmeryt', 44),
      income('_dochStosPracyEmeryt', 45),
      advance('zalStosPracyEmeryt', 47),
      revenueOfWorks('przychStosPracyArt22Emeryt', 48),
      costOfWorks('kosztStosPracyArt22Emeryt', 49),
    ],
  },
  foreignPensions,
  {
    title: 'Należności za pracę tymczasowo aresztowanych lub skazanych',
    fields: [
      revenue('przychAresztSkaz', ...GONE, 43),
      income('_dochodAresztSkaz', ...GONE, 44),
      advance('zalAresztSkaz', ...GONE, 45),
    ],
  },
  {
    title: 'Świadczenia wypłacone z Funduszów: Pracy i Gwarantowanych Świadczeń Pracowniczych',
    fields: [revenue('przychFGSP', ...GONE, 46), income('_dochodFGSP', ...GONE, 47), advance('zalFGSP', ...GONE, 48)],
  },
  {
    title: 'Działalność wykonywana osobiście',
    insured: 'others',
    fields: [
      revenue('przychDzialOsobista', 54, 47, 47, 49),
      cost('kosztDzialOsobista', 55, 48, 48, 50),
      income('_dochodDzialOsobista', 56, 49, 49, 51),
      advance('zalDzialOsobista', 57, 50, 50, 52),
    ],
  },
  {
    title: 'Pełnienie obowiązków społecznych lub obywatelskich',
    fields: [
      revenue('przychCzynSpol', ...GONE, 53),
      cost('kosztCzynSpol', ...GONE, 54),
      income('_dochodCzynSpol', ...GONE, 55),
      advance('zalCzynSpol', ...GONE, 56),
    ],
  },
  {
    title: 'Należności z tytułu umowy zlecenia',
    insured: 'others',
    fields: [
      revenue('przychUmZlec', 58, 51, 51),
      cost('kosztUmZlec', 59, 52, 52),
      income('_dochodUmZlec', 60, 53, 53),
      advance('zalUmZlec', 61, 54, 54),
    ],
  },
  {
    title: 'Należności z tytułu umowy zlecenia otrzymane do ukończenia 26. roku życia',
    insured: 'young',
    fields: [
      revenue('przychUmZlecDo26Roku', 62, 55, 55),
      cost('kosztUmZlecDo26Roku', 63, 56, 56),
      income('_dochodUmZlecDo26Roku', 64, 57, 57),
      advance('zalUmZlecDo26Roku', 65, 58, 58),
    ],
  },
  {
    title: 'Należności z tytułu umowy zlecenia otrzymane od ukończenia wieku emerytalnego',
    insured: 'seniors',
    fields: [
      revenue('przychUmZlecEmeryt', 66),
      cost('kosztUmZlecEmeryt', 67),
      income('_dochUmZlecEmeryt', 68),
      advance('zalUmZlecEmeryt', 69),
    ],
  },
  {
    title: 'Prawa autorskie i inne prawa, o których mowa w art. 18 ustawy',
    insured: 'others',
    fields: [
      revenue('przychPrawaAutor', 70, 59, 59, 57),
      { ...costOfRights('kosztPrawaAutor'), twojEpit: true },
      revenueOfRights('przychPrawaAutorArt22', 73, 62, 62, 60),
      { ...costOfRights('kosztPrawaAutor', 74, 63, 63, 61), twojEpit: false },
      { ...costOfRights('kosztPrawaAutorArt22', 74, 63, 63, 61), twojEpit: true },
      income('_dochodPrawaAutorArt22', 71, 60, 60, 58),
      advance('zalPrawaAutor', 72, 61, 61, 59),
    ],
  },
  {
    title: 'Należności z umowy aktywizacyjnej',
    fields: [
      revenue('przychUmAktywiz', ...GONE, 62),
      cost('kosztUmAktywiz', ...GONE, 63),
      income('_dochodUmAktywiz', ...GONE, 64),
      advance('zalUmAktywiz', ...GONE, 65),
    ],
  },
  {
    title: 'Praktyki',
    fields: [revenue('przychPraktyki', 75, 64), income('_dochodPraktyki', 76, 65), advance('zalPraktyki', 77, 66)],
  },
  {
    title: 'Praktyki do ukończenia 26. roku życia',
    fields: [
      revenue('przychPraktykiDo26Roku', 78, 67),
      income('_dochodPraktykiDo26Roku', 79, 68),
      advance('zalPraktykiDo26Roku', 80, 69),
    ],
  },
  {
    title: 'Zasiłki macierzyńskie',
    fields: [revenue('przychMacierz', 81), income('_dochMacierz', 82), advance('zalMacierz', 83)],
  },
  {
    title: 'Zasiłki macierzyńskie otrzymane do ukończenia 26. roku życia',
    fields: [revenue('przychMacierzDo26Roku', 84), income('_dochMacierzDo26Roku', 85), advance('zalMacierzDo26Roku', 86)],
  },
  {
    title: 'Zasiłki macierzyńskie otrzymane od ukończenia wieku emerytalnego',
    fields: [revenue('przychMacierzEmeryt', 87), income('_dochMacierzEmeryt', 88), advance('zalMacierzEmeryt', 89)],
  },
  {
    title: 'Inne źródła',
    insured: 'others',
    fields: [
      revenue('przychInneZrodla', 90, 70, 64, 66),
      cost('kosztInneZrodla', 91, 71, 65),
      income('_dochodInneZrodla', 92, 72, 66, 67),
      exempt('dochZwol2', ...GONE, 68),
      advance('zalInneZrodla', 94, 74, 68, 69),
    ],
  },
];

const field = (name: MemberName<DanePrzychody>, label: string, ...numbers: Numbers): Pit11Field => ({
  column: 'other',
  label,
  name,
  numbers,
});

const SOCIAL = 'Ubezpieczenie społeczne';
const HEALTH = 'Ubezpieczenie zdrowotne';
const YOUNG = 'dla osób poniżej 26. roku życia';

export const socialContributions = [
  field('skladkiSpol', SOCIAL, 95, 75, 69, 70),
  field('skladkiSpolDo26Roku', `${SOCIAL} ${YOUNG}`, 96, 76, 70),
  field('skladkiSpolDo26RokuLimit', `${SOCIAL} ${YOUNG} od przychodów zwolnionych`, 97, 77, 71),
];
export const healthContributions = [
  field('skladkiZdrow', HEALTH, 122, 78, 72, 72),
  field('skladkiZdrowDo26Roku', `${HEALTH} ${YOUNG}`, undefined, 79, 73),
  field('skladkiZdrowDo26RokuLimit', `${HEALTH} ${YOUNG} od przychodów zwolnionych`, undefined, 80, 74),
];
/** Up to 2018 the form told how much of each was paid abroad. */
export const socialAbroad = field('skladkiSpolZagr', 'w tym zagraniczne', ...GONE, 71);
export const healthAbroad = field('skladkiZdrowZagr', 'w tym zagraniczne', ...GONE, 73);
export const unionDues = field('skladkiCzlonkowskie', 'Składki członkowskie na związki zawodowe', 123);

export const grant = field('przychStypendium', 'Wysokość wypłaconego stypendium art. 21 ust. 1 pkt 40b ustawy', 106, 89, 83, 82);
export const freeFromAbroad = [
  field(
    'przychInwalidztwo',
    'Przychody otrzymywane z zagranicy, o których mowa w art. 21 ust. 1 pkt 74 ustawy, między innymi renty inwalidzkie z tytułu inwalidztwa wojennego',
    107,
    90,
    84,
    83,
  ),
  field(
    'przychPomocBezzwrotna',
    'Przychody pochodzące ze środków bezzwrotnej pomocy zagranicznej, o których mowa w art. 21 ust. 1 pkt 46 ustawy',
    108,
    91,
    85,
    84,
  ),
];

const total = inColumn('total', 'Razem');
const totalOfExempt = (articles: string, whose: string) =>
  inColumn(
    'total',
    `Przychody ze stosunku pracy i stosunków pokrewnych oraz z umów zlecenia, o których mowa w art. 21 ust. 1 pkt ${articles} ustawy: ${whose}`,
  );
const exemptOfJob = inColumn('part', 'W tym przychody ze stosunku pracy i stosunków pokrewnych');
const exemptOfMandate = inColumn('part', 'W tym przychody z umów zlecenia');
const exemptOfTraining = inColumn('part', 'W tym przychody z praktyk');
const exemptMaternity = inColumn('part', 'W tym zasiłki macierzyńskie');

export const otherRevenues: Pit11Sum = {
  total: total('_przychArt20Suma', 105, 88, 82),
  parts: [
    field('przychArt20_1', 'Przychód nr 1', 98, 81, 75, 74),
    field('przychArt20_2', 'Przychód nr 2', 100, 83, 77, 76),
    field('przychArt20_3', 'Przychód nr 3', 102, 85, 79, 78),
    field('przychArt20_4', 'Przychód nr 4', 104, 87, 81, 80),
  ],
};
export const exemptOfYoung: Pit11Sum = {
  total: totalOfExempt('148', 'ulga dla młodych')('_przychStosPracyIUmowyZleceniaDo26RokuLimit', 109, 92, 86),
  parts: [
    exemptOfJob('przychStosPracyDo26RokuLimit', 110, 93, 87),
    exemptOfMandate('przychUmZlecDo26RokuLimit', 111, 94, 88),
    exemptOfTraining('przychPraktykiDo26RokuLimit', 112, 95),
    exemptMaternity('przychMacierzDo26RokuLimit', 113),
  ],
};
export const exemptOfOthers: Pit11Sum = {
  total: totalOfExempt('152-154', 'ulga na powrót, dla rodzin 4+ lub dla pracujących seniorów')(
    '_przychStosPracyIUmowyZleceniaPolskiLadLimit',
    114,
  ),
  parts: [
    exemptOfJob('przychStosPracyPolskiLadLimit', 115),
    exemptOfMandate('przychUmZlecPolskiLadLimit', 116),
    exemptMaternity('przychMacierzPolskiLadLimit', 117),
  ],
};

export const exemptRevenues = [exemptOfYoung, exemptOfOthers].flatMap((sum) => [sum.total, ...sum.parts]);

/** The reliefs for which the payer left revenue untaxed. */
export const reliefMarks = [
  field('ulgaNaPowrot', 'Ulga na powrót', 118),
  field('ulga4Plus', 'Ulga dla rodzin 4+', 119),
  field('ulgaEmeryt', 'Ulga dla pracujących seniorów', 120),
];

export const otherRevenuesGroup: Pit11Group = {
  title: 'Przychody, o których mowa w art. 20 ust. 1 ustawy',
  fields: [...otherRevenues.parts, otherRevenues.total],
};
export const exemptGroup: Pit11Group = {
  title: 'Informacja o przychodach zwolnionych od podatku',
  fields: [grant, ...freeFromAbroad, ...exemptRevenues],
};
export const reliefGroup: Pit11Group = {
  title: 'Rodzaj przychodu zwolnionego od podatku',
  fields: reliefMarks,
};

/** The form that the payer filled in: some still used that of 2018 for 2019. */
export const formOf = ({ data, rok }: Pit11Page) => ofYear(FORMS, data.staryPit ? '2018' : rok);

/** The number of a field on that form. */
export const numberOf = ({ numbers }: Pit11Field, page: Pit11Page) => numbers[formOf(page).numbers];

/** Whether it is the form up to 2018. */
export const isOldForm = (page: Pit11Page) => formOf(page).numbers === OLD;

/** The label with the number under which the form has the field. Since 2022 the young share theirs with the seniors. */
export function labelOf(entry: Pit11Field, page: Pit11Page): string {
  const number = numberOf(entry, page);
  const label = page.rok < '2022' ? entry.label : entry.label.replace(/26\. roku życia$/, '$& lub w wieku emerytalnym');
  return number ? `${label} (pole ${number})` : label;
}

/** Those of the fields that the entry's form has. */
export function fieldsOf(fields: readonly Pit11Field[], page: Pit11Page): Pit11Field[] {
  return fields.filter(
    (entry) => (numberOf(entry, page) || !entry.numbers.length) && (entry.twojEpit ?? page.data.twojEpit) === page.data.twojEpit,
  );
}

export function sourcesOf(page: Pit11Page): Pit11Source[] {
  return sources.filter(({ fields }) => fieldsOf(fields, page).length);
}

/** The heading of a source with its number on the form. Pay of the young has been apart since August 2019. */
export function headingOf(source: Pit11Source, page: Pit11Page): string {
  const title = page.rok === '2019' ? source.title.replace('otrzymane do', 'otrzymane od 01.08.2019 r. do') : source.title;
  return `${sourcesOf(page).indexOf(source) + 1}. ${title}`;
}
