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
}

const ANNUAL = 'Zeznanie o wysokości osiągniętego dochodu (poniesionej straty)';
const LUMP_SUM = 'Zeznanie o wysokości uzyskanego przychodu, wysokości dokonanych odliczeń i należnego ryczałtu';

const EDITOR = 'editor';

/** What opens a form: the wizard of a tax year, the editor, or nothing. */
const forms: [id: string, symbol: string, title: string, send_internet: string, opensIn?: string][] = [
  ['90002826', 'PIT-28 (26)', LUMP_SUM, '1', '2023'],
  ['90002825', 'PIT-28 (25)', LUMP_SUM, '1', '2022'],
  ['90003631', 'PIT-36 (31)', ANNUAL, '1', '2023'],
  ['90003630', 'PIT-36 (30)', ANNUAL, '1', '2022'],
  ['90103620', 'PIT-36L (20)', ANNUAL, '1', '2023'],
  ['90103619', 'PIT-36L (19)', ANNUAL, '1', '2022'],
  ['90003730', 'PIT-37 (30)', ANNUAL, '1', '2023'],
  ['90003729', 'PIT-37 (29)', ANNUAL, '1', '2022'],
  ['90003816', 'PIT-38 (16)', ANNUAL, '1', '2023'],
  ['90003912', 'PIT-39 (12)', ANNUAL, '1', '2023'],
  ['10781030', 'PIT/BR', 'Informacja o odliczeniach w ramach ulgi na działalność badawczo-rozwojową', '3'],
  ['11659867', 'PIT/TP', 'Informacja podatników podatku dochodowego od osób fizycznych o cenach transferowych', '3'],
  ['34563769', 'PIT-OP', 'Oświadczenie o przekazaniu 1,5% podatku należnego organizacji pożytku publicznego', '0', EDITOR],
  ['33270634', 'ZUS DRA', 'Deklaracja rozliczeniowa', '0', EDITOR],
  ['2421412', 'UPO', 'Urzędowe poświadczenie odbioru', '0'],
];

/** The forms that documents of the application consist of. Ids that begin with 900 and 901 are this installation's own. */
export const catalogue: CatalogueEntry[] = forms.map(([id, symbol, title, send_internet, opensIn]) => ({
  id,
  symbol,
  title: `${symbol} ${title}`,
  send_internet,
  db_version: '1',
  ...(opensIn === EDITOR
    ? { is_online_verified: '1', wizard_published: '1', categories: '269' }
    : { is_online_verified: '0', creator_link: opensIn && `zelvo${opensIn}` }),
}));
