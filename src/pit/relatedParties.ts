/** What the attachment PIT/TP asks of dealings with related parties. Members are the numbers of its fields. */

export const RELATIONS = {
  p8: 'Podatnik posiada bezpośredni lub pośredni udział w kapitale innego podmiotu nie mniejszy niż 25%',
  p9: 'Podatnik posiada bezpośredni lub pośredni udział w kapitale innego podmiotu nie mniejszy niż 50%',
  p10: 'Podatnik bierze udział bezpośrednio lub pośrednio w zarządzaniu lub w kontroli podmiotów krajowych lub przedsiębiorstw położonych za granicą',
  p11: 'Występują powiązania o charakterze rodzinnym pomiędzy podmiotami krajowymi lub osobami pełniącymi w tych podmiotach funkcje zarządzające lub kontrolne albo nadzorcze',
  p12: 'Podatnik posiada zagraniczny zakład',
  p13: 'Podatnik składający sprawozdanie jest zakładem zagranicznego podmiotu',
};

export const RESTRUCTURING = {
  p23: 'Podatnik w trakcie roku podatkowego zmienił strukturę lub formę prawną',
  p24: 'Zaistniały u podatnika w trakcie roku podatkowego zmiany w pełnionych funkcjach, ponoszonych ryzykach lub posiadanych aktywach',
  p25: 'Podatnik otrzymał rekompensatę pieniężną za przeniesione na rzecz podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p26: 'Podatnik otrzymał rekompensatę w jakiejkolwiek formie innej niż pieniężna za przeniesione na rzecz podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p27: 'Podatnik wypłacił rekompensatę pieniężną za przejęte od podmiotu powiązanego w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
  p28: 'Podatnik wypłacił rekompensatę w jakiejkolwiek formie innej niż pieniężna za przejęte od podmiotu powiązanego, w trakcie roku podatkowego funkcje, aktywa, ryzyka lub prawa',
};

const [WIDE, LIMITED] = ['rozbudowane funkcje i ryzyka', 'ograniczone ryzyka'];

/** What the taxpayer does in each field of business. */
export const PROFILE = {
  p18_: ['Produkcja', WIDE, LIMITED, 'prosta (usługa produkcyjna)'],
  p19_: ['Dystrybucja', WIDE, LIMITED, 'komisant'],
  p20_: ['Badania i rozwój', WIDE, LIMITED],
  p21_: ['Finanse', 'bank', 'pozabankowa działalność finansowa', 'ubezpieczenia', 'pośrednictwo finansowe'],
  p22_: ['Usługi', WIDE, LIMITED, 'usługi o niskiej wartości dodanej'],
};

/**
 * A kind of transaction. Its members are numbered from `first`: their value, whether all were with related parties, the
 * share of the revenue, the country. Only the first and the last of them are there where it is `short`.
 */
export interface Transaction {
  first: number;
  label: string;
  short?: boolean;
}

const numbered = (first: number, labels: readonly string[], short = false): Transaction[] =>
  labels.map((label, index) => ({ first: first + index * (short ? 2 : 4), label, short }));

/** The kinds of transaction by the section of the form. */
export const TRANSACTIONS: Record<string, Transaction[]> = {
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
/** The value of a kind of transaction, in millions of złote. */
export const VALUES = ['0,5-10', '> 10-50', '> 50'];

export const UNPAID = {
  p135: 'Podatnik wykonał usługę bez wynagrodzenia na rzecz podmiotu powiązanego',
  p136: 'Podmiot powiązany wykonał na rzecz podatnika usługę bez wynagrodzenia',
  p137: 'Podatnik dokonał przekazania towaru / wyrobów gotowych / surowców / półproduktów na rzecz podmiotu powiązanego bez wynagrodzenia',
  p138: 'Podmiot powiązany dokonał przekazania towaru / wyrobów gotowych / surowców / półproduktów na rzecz podatnika bez wynagrodzenia',
  p139: 'Podatnik otrzymał nieodpłatnie rzeczowe aktywa trwałe lub aktywa niematerialne',
  p140: 'Podatnik dokonał nieodpłatnego przekazania rzeczowych aktywów trwałych lub aktywów niematerialnych',
};

/** The members of a kind of transaction. */
export function membersOf({ first, short }: Transaction) {
  const [value, only, percent] = [`p${first}_`, `p${first + 1}`, `p${first + 2}`];
  return short ? { value, country: only } : { value, only, answer: `${only}_`, percent, country: `p${first + 3}` };
}
