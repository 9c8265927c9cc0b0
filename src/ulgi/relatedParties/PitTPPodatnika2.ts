import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import { Config } from '#settings/Config';
import { tellBoxes } from '../officialForm';
import { choiceOf, NOTHING } from './choices';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

/**
 * A kind of transaction. Its members are numbered from `first`: their value, whether all were with related parties, the
 * share of the revenue, the country. Only the first and the last of them are there where it is `short`.
 */
interface Transaction {
  first: number;
  label: string;
  short?: boolean;
}

const numbered = (first: number, labels: readonly string[], short = false): Transaction[] =>
  labels.map((label, index) => ({ first: first + index * (short ? 2 : 4), label, short }));

const SECTIONS: Record<string, Transaction[]> = {
  'F.1. TRANSAKCJE LUB INNE ZDARZENIA': numbered(29, [
    'Sprzedaż towarów / wyrobów gotowych / surowców / półproduktów',
    'Nabycie towarów / wyrobów gotowych / surowców / półproduktów',
    'Otrzymane wynagrodzenie z tytułu pełnionych funkcji komisanta / dystrybutora o ograniczonych ryzykach',
    'Otrzymane wynagrodzenie z tytułu pełnionych funkcji produkcji prostej / kontraktowej',
    'Otrzymane wynagrodzenie z tytułu pełnionych funkcji kontraktowych prac badawczo - rozwojowych',
    'Wypłacone wynagrodzenie z tytułu pełnionych funkcji komisanta / dystrybutora o ograniczonych ryzykach',
    'Wypłacone wynagrodzenie z tytułu pełnionych funkcji produkcji prostej / kontraktowej',
    'Wypłacone wynagrodzenie z tytułu pełnionych funkcji kontraktowych prac badawczo - rozwojowych',
    'Otrzymane wynagrodzenie z tytułu usług najmu i leasingu',
    'Wypłacone wynagrodzenie z tytułu usług najmu i leasingu',
    'Otrzymane wynagrodzenie z tytułu usług wewnątrzgrupowych',
    'Wypłacone wynagrodzenie z tytułu usług wewnątrzgrupowych',
  ]),
  'F.2. TRANSAKCJE FINANSOWE': numbered(77, [
    'Przychody z tytułu należności (otrzymywane)',
    'Koszty z tytułu zobowiązań (wypłacane)',
    'Przychody z tytułu udzielonych gwarancji, poręczeń lub opłat ubezpieczeniowych',
    'Koszty otrzymania gwarancji, poręczeń lub ubezpieczenia',
  ]),
  'F.3. TRANSAKCJE LUB INNE ZDARZENIA DOTYCZĄCE AKTYWÓW': numbered(
    93,
    [
      'Sprzedaż rzeczowych aktywów trwałych',
      'Nabycie rzeczowych aktywów trwałych',
      'Sprzedaż aktywów niematerialnych',
      'Nabycie aktywów niematerialnych',
      'Otrzymywane należności licencyjne lub franczyza',
      'Wypłacane należności licencyjne lub franczyza',
      'Zbycie udziałów / akcji (długo i krótkoterminowych)',
      'Nabycie zorganizowanej części przedsiębiorstwa',
      'Sprzedaż zorganizowanej części przedsiębiorstwa',
      'Objęcie udziałów / akcji w podmiotach',
      'Sprzedaż długoterminowych aktywów finansowych',
      'Nabycie długoterminowych aktywów finansowych',
    ],
    true,
  ),
  'F.4. UMOWY O PODZIALE KOSZTÓW PROWADZĄCE DO WYTWORZENIA WARTOŚCI NIEMATERIALNYCH': numbered(
    117,
    [
      'Wartość CCA',
      'Wysokość wkładu podatnika do CCA',
      'Przychody z tytułu uczestnictwa w CCA',
      'Wysokość wypłaconych przez podatnika dopłat innym uczestnikom CCA',
      'Wysokość otrzymanych przez podatnika dopłat od innych uczestników CCA',
    ],
    true,
  ),
  'F.5. POZOSTAŁE TRANSAKCJE / INNE ZDARZENIA': numbered(127, [
    'Otrzymane wynagrodzenie z tytułu innych transakcji / zdarzeń niż wymienione w części F.1-F.4',
    'Wypłacone wynagrodzenie z tytułu innych transakcji / zdarzeń niż wymienione w części F.1-F.4',
  ]),
};
const TRANSACTIONS = Object.values(SECTIONS).flat();
/** The only kind of which the share and the country are missed. */
const OTHER_PAID = TRANSACTIONS.at(-1)!;

const UNPAID = {
  p135: 'Podatnik wykonał usługę bez wynagrodzenia na rzecz podmiotu powiązanego',
  p136: 'Podmiot powiązany wykonał na rzecz podatnika usługę bez wynagrodzenia',
  p137: 'Podatnik dokonał przekazania towaru / wyrobów gotowych / surowców / półproduktów na rzecz podmiotu powiązanego bez wynagrodzenia',
  p138: 'Podmiot powiązany dokonał przekazania towaru / wyrobów gotowych / surowców / półproduktów na rzecz podatnika bez wynagrodzenia',
  p139: 'Podatnik otrzymał nieodpłatnie rzeczowe aktywa trwałe lub aktywa niematerialne',
  p140: 'Podatnik dokonał nieodpłatnego przekazania rzeczowych aktywów trwałych lub aktywów niematerialnych',
};

/** The members of a kind of transaction. */
function membersOf({ first, short }: Transaction) {
  const [value, only, percent] = [`p${first}_`, `p${first + 1}`, `p${first + 2}`];
  return short ? { value, country: only } : { value, only, answer: `${only}_`, percent, country: `p${first + 3}` };
}

function transactionRow(transaction: Transaction): Row {
  const { country, only, percent, value } = membersOf(transaction);
  const details: Row[] = only
    ? [
        {
          name: only,
          type: FieldTypes.CBX,
          label: 'Transakcje / inne zdarzenia zachodziły wyłącznie z podmiotami powiązanymi',
        },
        { name: percent, label: 'Procentowy udział w przychodach', props: { integer: true } },
      ]
    : [];
  return {
    group: transaction.label,
    name: value,
    rows: [
      choiceOf(value, 'Wartość transakcji (w mln zł)', ['0,5-10', '> 10-50', '> 50']),
      {
        block: [
          ...details,
          { name: country, type: FieldTypes.KRAJ, label: () => (Config.HUAWEI_APP_GALLERY ? 'Kraj/region' : 'Kraj') },
        ],
        when: ({ data }: Page) => data[value],
      },
    ],
  };
}

function tellAnswers({ data }: Page): void {
  tellBoxes(data, Object.keys(UNPAID));
  for (const { only, value } of TRANSACTIONS.map(membersOf)) if (only && data[value]) tellBoxes(data, [only]);
}

/** The attachment PIT/TP: what the taxpayer bought from related parties and sold to them. */
export const transactions: PageContent<Record<string, any>> = {
  record: 'entry',
  rows: [
    ...Object.entries(SECTIONS).flatMap(([heading, kinds]): Row[] => [{ heading }, ...kinds.map(transactionRow)]),
    { heading: 'F.6. Inne' },
    ...Object.entries(UNPAID).map(([name, label]): Row => ({ name, type: FieldTypes.CBX, label })),
  ],
  open(page) {
    for (const { value } of TRANSACTIONS.map(membersOf)) page.data[value] ??= NOTHING;
    tellAnswers(page);
  },
  change: tellAnswers,
  check({ data }) {
    const { country, percent, value } = membersOf(OTHER_PAID);
    const isMissing = data[value] && !(Number(data[percent!]) && data[country]);
    return isMissing ? [`${OTHER_PAID.label} - dokończ wypełnianie pola`] : [];
  },
  save({ data }) {
    // A kind of transaction without a value did not happen.
    for (const members of TRANSACTIONS.map(membersOf)) {
      if (!data[members.value]) for (const name of Object.values(members)) delete data[name];
    }
  },
};

export class PitTPPodatnika2 extends BaseKreatorPage {
  override readonly content = transactions;
}
