import { checkStructure } from './checkStructure';
import type { Delivery } from './Deliveries';
import { childOf, readXML, type XMLElement } from './readXML';

export const STATUSES = {
  100: 'Błędny komunikat SOAP',
  200: 'Przetwarzanie dokumentu zakończone poprawnie, pobierz UPO',
  300: 'Nieprawidłowy numer referencyjny',
  301: 'Dokument w trakcie przetwarzania, sprawdź wynik następnej weryfikacji dokumentu',
  302: 'Dokument wstępnie przetworzony, sprawdź wynik następnej weryfikacji dokumentu',
  401: 'Weryfikacja negatywna – dokument niezgodny ze schematem xsd',
  403: 'Dokument z niepoprawnym podpisem',
  411: 'Weryfikacja negatywna – w systemie jest już złożony dokument z takim identyfikatorem podatkowym',
  414: 'Weryfikacja negatywna – błąd w danych autoryzujących',
};

export interface Result {
  status: keyof typeof STATUSES;
  /** What exactly is wrong. */
  detail?: string;
}

/** Incomes of the year before with which the gateway plays a trouble, so that each can be tried. */
export const TROUBLES = {
  /** The first delivery gets no reference id. */
  refused: '1.00',
  /** The first delivery times out behind the forwarding address. */
  overloaded: '1.10',
  /** The first request for the receipt gets a page of the forwarding address. */
  unreadable: '1.01',
};
const REFUSALS: Record<string, Result> = {
  '401.00': { status: 401 },
  '403.00': { status: 403 },
  '411.00': { status: 411 },
  '414.00': { status: 414 },
};

/** The income of the year before that authorises a declaration. */
export function incomeOf(document: string): string {
  return /Kwota>([\d.]+)</.exec(document)?.[1] ?? '';
}

/** What is known of a delivery by now: a refusal at once, an acceptance when its receipt is asked for the third time. */
export function resultOf(delivery: Delivery): Result {
  const { document, second, signed, requests } = delivery;
  const income = incomeOf(document);
  const refusal = signed ? undefined : REFUSALS[income];
  if (refusal) return refusal;
  const fault = findFault(delivery);
  if (fault) return fault;
  if (second) return { status: 411 };
  if (requests >= 3 || (requests === 2 && income === TROUBLES.unreadable)) return { status: 200 };
  return { status: requests === 2 ? 302 : 301 };
}

/** Whether a return is filed for the first time although one of the deliveries was that already. */
export function isSecond(document: string, deliveries: Delivery[]): boolean {
  const { isCorrection, returns } = describe(document);
  if (isCorrection) return false;
  const filed = deliveries.filter((delivery) => resultOf(delivery).status < 400);
  return filed.some((delivery) => describe(delivery.document).returns.some((one) => returns.includes(one)));
}

/** The form, the year and the taxpayers of a declaration; of a text that is none, nothing. */
function describe(document: string): { isCorrection?: boolean; returns: string[] } {
  if (findFlaw(document)) return { returns: [] };
  const declaration = readXML(document);
  const [code, , purpose, year] = childOf(declaration, 'Naglowek').children;
  // Of other forms a person may file several, even for one day.
  if (year.name !== 'Rok') return { returns: [] };
  const returns = personsOf(declaration).map(({ children: [identifier] }) => [code.text, year.text, identifier.text].join());
  return { isCorrection: purpose.text === '2', returns };
}

function findFault({ document, genuine, signed }: Delivery): Result | undefined {
  const detail = findFlaw(document);
  if (detail) return { status: 401, detail };
  const declaration = readXML(document);
  const authorisation = declaration.children.find(({ name }) => name === 'DaneAutoryzujace');
  if (signed) return genuine && !authorisation ? undefined : { status: 403 };
  const isAuthorised = authorisation && personsOf(declaration).some((person) => isSame(person, authorisation));
  return isAuthorised ? undefined : { status: 414 };
}

/** What in a declaration is against the official structure. */
function findFlaw(document: string): string | undefined {
  let declaration: XMLElement;
  try {
    declaration = readXML(document);
  } catch {
    return 'To nie jest poprawny dokument XML';
  }
  return checkStructure(declaration);
}

/** The taxpayer and, in a joint return, the spouse: persons, or a company. */
export function personsOf(declaration: XMLElement): XMLElement[] {
  const subjects = declaration.children.filter(({ name }) => name.startsWith('Podmiot'));
  return subjects.map(({ children: [person] }) => person);
}

/** Whether the same identifier, names and birth date authorise a declaration. A form may leave the date to the PESEL. */
function isSame(person: XMLElement, authorisation: XMLElement): boolean {
  return authorisation.children.every(({ name, text }) => {
    const told = person.children.find((child) => child.name === name)?.text ?? (name === 'DataUrodzenia' ? text : undefined);
    return name === 'Kwota' || told?.toUpperCase() === text.toUpperCase();
  });
}
