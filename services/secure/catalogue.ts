import type { IncomeForm } from '#pit/incomeKinds';
import { TAX_YEARS, type TaxYear } from '#settings/taxYears';

/** An entry of the forms catalogue. */
export interface CatalogueEntry {
  id: string;
  symbol: string;
  title: string;
  /** How the form is sent: "0" on paper alone, "1" as an e-declaration, "3" as its attachment. */
  send_internet: string;
  db_version: string;
  /** "1" when the form is filled in by itself, in the editor. */
  is_online_verified: string;
  /** "1" when the definition also has steps for small screens. */
  wizard_published?: string;
  /** The categories of the forms that this application opens. */
  categories?: string;
  /** The wizard that fills the form in, with its tax year. */
  creator_link?: string;
  /** The forms that can be attached to this one, and how many of this one go with another. */
  attach_form?: string;
  max_attachments?: string;
  keywords?: string;
  /** The day from which the form holds. */
  date_from?: string;
  /** Its place in the catalogue: larger ones come first. */
  rank?: number;
}

const ANNUAL = 'Zeznanie o wysokości osiągniętego dochodu (poniesionej straty)';
const LUMP_SUM = 'Zeznanie o wysokości uzyskanego przychodu, wysokości dokonanych odliczeń i należnego ryczałtu';

const EDITOR = 'editor';
export const PCC_3 = '90100306';
export const PCC_3A = '90100307';

/** The forms that a yearly return becomes, with the variant of each tax year. */
export const yearlyForms: Record<IncomeForm, { name: string; id: string; title: string; variants: Record<TaxYear, number> }> = {
  PIT28: {
    name: 'PIT-28',
    id: '900028',
    title: LUMP_SUM,
    variants: { 2016: 19, 2017: 20, 2018: 21, 2019: 22, 2020: 23, 2021: 24, 2022: 25, 2023: 26 },
  },
  PIT36: {
    name: 'PIT-36',
    id: '900036',
    title: ANNUAL,
    variants: { 2016: 23, 2017: 25, 2018: 26, 2019: 27, 2020: 28, 2021: 29, 2022: 30, 2023: 31 },
  },
  PIT36L: {
    name: 'PIT-36L',
    id: '901036',
    title: ANNUAL,
    variants: { 2016: 12, 2017: 14, 2018: 15, 2019: 16, 2020: 17, 2021: 18, 2022: 19, 2023: 20 },
  },
  PIT37: {
    name: 'PIT-37',
    id: '900037',
    title: ANNUAL,
    variants: { 2016: 23, 2017: 24, 2018: 25, 2019: 26, 2020: 27, 2021: 28, 2022: 29, 2023: 30 },
  },
  PIT38: {
    name: 'PIT-38',
    id: '900038',
    title: ANNUAL,
    variants: { 2016: 11, 2017: 12, 2018: 13, 2019: 14, 2020: 14, 2021: 15, 2022: 16, 2023: 16 },
  },
  PIT39: {
    name: 'PIT-39',
    id: '900039',
    title: ANNUAL,
    variants: { 2016: 7, 2017: 8, 2018: 9, 2019: 10, 2020: 10, 2021: 11, 2022: 12, 2023: 12 },
  },
};

/** "PIT-37 (30)": the form that a return of a tax year becomes. */
export const symbolOf = (form: IncomeForm, year: TaxYear) => `${yearlyForms[form].name} (${yearlyForms[form].variants[year]})`;

/** What opens a form: the wizard of a tax year, the editor, or nothing. */
type Form = readonly [id: string, symbol: string, title: string, send_internet: string, opensIn?: string];

/** The wizard opens the last of several years with one variant. */
const yearly: Form[] = Object.values(yearlyForms).flatMap(({ id, name, title, variants }) => {
  return [...new Set(Object.values(variants))]
    .map((variant): Form => {
      const years = TAX_YEARS.filter((year) => variants[year] === variant);
      return [`${id}${variant}`, `${name} (${variant})`, `${title} za ${years.join(' lub ')} rok`, '1', years.at(-1)];
    })
    .toReversed();
});

const others = [
  ['10781030', 'PIT/BR', 'Informacja o odliczeniach w ramach ulgi na działalność badawczo-rozwojową', '3'],
  ['11659867', 'PIT/TP', 'Informacja podatników podatku dochodowego od osób fizycznych o cenach transferowych', '3'],
  ['34563769', 'PIT-OP', 'Oświadczenie o przekazaniu 1,5% podatku należnego organizacji pożytku publicznego', '0', EDITOR],
  ['33270634', 'ZUS DRA', 'Deklaracja rozliczeniowa', '0', EDITOR],
  [PCC_3, 'PCC-3 (6)', 'Deklaracja w sprawie podatku od czynności cywilnoprawnych', '1', EDITOR],
  [PCC_3A, 'PCC-3/A', 'Informacja o pozostałych podatnikach', '1', EDITOR],
  ['25079982', 'ZAP-3 (6)', 'Zgłoszenie aktualizacyjne osoby fizycznej', '1', EDITOR],
  ['2421412', 'UPO', 'Urzędowe poświadczenie odbioru', '0'],
] as const satisfies Form[];

/** The ids of the forms that the editor opens. */
export type EditorForm = Extract<(typeof others)[number], readonly [...unknown[], typeof EDITOR]>[0];

/** What else is told of some forms. */
const details: Record<string, Partial<CatalogueEntry>> = {
  'PCC-3 (6)': {
    attach_form: PCC_3A,
    keywords: 'umowa kupno kupna zakup sprzedaż sprzedaży samochód samochodu auto auta pożyczka pożyczki',
    date_from: '2024-01-01',
    rank: 100,
  },
  'PCC-3/A': { max_attachments: '20', keywords: 'współwłaściciel', rank: 40 },
  'ZAP-3 (6)': { keywords: 'zmiana adresu rachunku konta telefonu', date_from: '2021-09-01', rank: 90 },
  'PIT-OP': { keywords: 'emeryt opp krs', rank: 80 },
  'ZUS DRA': { keywords: 'składki', rank: 70 },
  // Opens with the document that it belongs to.
  UPO: { is_online_verified: '1' },
};

/** How people type a symbol: "PIT-36L (20)" as "pit36l" or "pit 36l". */
function spellingsOf(symbol: string): string {
  const [kind, ...rest] = symbol.replace(/ \(.*/, '').split(/[^\p{L}\d]/u);
  const number = rest.join('');
  return `${kind}${number} ${kind} ${number}`;
}

/** The forms that documents of the application consist of. Ids that begin with 900 and 901 are this installation's own. */
export const catalogue: CatalogueEntry[] = [...yearly, ...others].map(([id, symbol, title, send_internet, opensIn]) => ({
  id,
  symbol,
  title: `${symbol} ${title}`,
  send_internet,
  db_version: '2',
  ...(opensIn === EDITOR
    ? { is_online_verified: '1', wizard_published: '1', categories: '269' }
    : { is_online_verified: '0', ...(opensIn && { creator_link: `zelvo${opensIn}`, rank: Number(opensIn) }) }),
  ...details[symbol],
  keywords: [spellingsOf(symbol), details[symbol]?.keywords].filter(Boolean).join(' '),
}));

const trial = { send_internet: '0', db_version: '2', is_online_verified: '1', wizard_published: '1', categories: '269' };

/** Forms that nobody files: they stand in the catalogue while the application is tried out. */
export const unpublished: CatalogueEntry[] = [
  { id: '17037943', symbol: 'DTFM-01', title: 'DTFM-01 Formularz testowy ze wszystkimi rodzajami pól', ...trial },
  { id: '90101000', symbol: 'TEST-1000', title: 'TEST-1000 Formularz próbny o tysiącu pól', ...trial },
];

/** Every form that has an entry, published or not. */
export const findEntry = (id: string | undefined) => [...catalogue, ...unpublished].find((entry) => entry.id === id);
