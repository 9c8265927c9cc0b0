import type { XMLElement } from './readXML';

/** Namespaces that are the same for all forms: the common types of persons and addresses, the data that authorise. */
const TYPES = /^http:\/\/crd\.gov\.pl\/xml\/schematy\/dziedzinowe\/mf\/\d{4}\/\d\d\/\d\d\/eD\/DefinicjeTypy\/$/;
const AUTHORISATION = /^http:\/\/e-deklaracje\.mf\.gov\.pl\/Repozytorium\/Definicje\/Podpis\/$/;

interface Rule {
  /** The names of the children in their order, a blank after each. */
  children?: RegExp;
  /** The namespace of the children, where it is not free. */
  namespace?: RegExp;
  text?: RegExp;
  attributes?: Record<string, RegExp>;
}

const FILLED = { text: /\S/ };
const PERSON = '(NIP|PESEL) ImiePierwsze Nazwisko DataUrodzenia ';
const SUBJECT = /^OsobaFizyczna AdresZamieszkania $/;

/** The official structure of yearly declarations, as far as it is the same for all forms. */
const RULES: Record<string, Rule> = {
  Deklaracja: {
    children: /^Naglowek Podmiot1 (Podmiot2 )?PozycjeSzczegolowe Pouczenia (Zalaczniki )?(DaneAutoryzujace )?(Signature )?$/,
  },
  Naglowek: { children: /^KodFormularza WariantFormularza CelZlozenia Rok KodUrzedu $/ },
  KodFormularza: {
    text: /^PIT-\d\d[LS]*$/,
    attributes: {
      kodSystemowy: /^PIT-\d\d[LS]* \(\d+\)$/,
      kodPodatku: /^PIT$/,
      rodzajZobowiazania: /^Z$/,
      wersjaSchemy: /^\d-\dE$/,
    },
  },
  WariantFormularza: { text: /^\d+$/ },
  CelZlozenia: { text: /^[12]$/, attributes: { poz: /^P_\d+$/ } },
  Rok: { text: /^20\d\d$/ },
  KodUrzedu: { text: /^\d{4}$/ },
  Podmiot1: { children: SUBJECT, attributes: { rola: /^Podatnik$/ } },
  Podmiot2: { children: SUBJECT, attributes: { rola: /^Małżonek$/ } },
  OsobaFizyczna: { children: new RegExp(`^${PERSON}$`), namespace: TYPES },
  NIP: { text: /^\d{10}$/ },
  PESEL: { text: /^\d{11}$/ },
  ImiePierwsze: FILLED,
  Nazwisko: FILLED,
  DataUrodzenia: { text: /^\d{4}-\d\d-\d\d$/ },
  AdresZamieszkania: { children: /^(AdresPol|AdresZagr) $/, namespace: TYPES, attributes: { rodzajAdresu: /^RAD$/ } },
  AdresPol: {
    children: /^KodKraju Wojewodztwo Powiat Gmina (Ulica )?NrDomu (NrLokalu )?Miejscowosc KodPocztowy $/,
    namespace: TYPES,
  },
  AdresZagr: { children: /^KodKraju (KodPocztowy )?Miejscowosc (Ulica )?(NrDomu )?(NrLokalu )?$/, namespace: TYPES },
  KodKraju: { text: /^[A-Z]{2}$/ },
  ...Object.fromEntries(
    ['Wojewodztwo', 'Powiat', 'Gmina', 'Ulica', 'NrDomu', 'NrLokalu', 'Miejscowosc', 'KodPocztowy'].map((name) => [name, FILLED]),
  ),
  PozycjeSzczegolowe: { children: /^(P_\d+(_\d)? )+$/ },
  Pouczenia: { text: /^1$/ },
  DaneAutoryzujace: { children: new RegExp(`^${PERSON}Kwota $`), namespace: AUTHORISATION },
  Kwota: { text: /^\d+\.\d\d$/ },
};

/** Attachments and signatures have structures of their own. */
const OWN_STRUCTURE = ['Zalaczniki', 'Signature'];

/** The first thing in a declaration that is against the official structure, or none. */
export function checkStructure(declaration: XMLElement): string | undefined {
  if (declaration.name !== 'Deklaracja') return `Element ${declaration.name} zamiast Deklaracja`;
  return checkElement(declaration) ?? checkHeader(declaration.children[0]) ?? checkPositions(declaration);
}

function checkElement(element: XMLElement): string | undefined {
  const { name, children, text, attributes } = element;
  if (OWN_STRUCTURE.includes(name)) return;
  const rule = RULES[name] ?? {};
  const names = children.map((child) => `${child.name} `).join('');
  if (rule.children && !rule.children.test(names)) return `Zawartość elementu ${name}: ${names || 'brak'}`;
  if (rule.text && !rule.text.test(text)) return `Wartość elementu ${name}`;
  for (const [attribute, pattern] of Object.entries(rule.attributes ?? {}))
    if (!pattern.test(attributes[attribute] ?? '')) return `Atrybut ${attribute} elementu ${name}`;
  const foreign = children.find(({ namespace }) => rule.namespace?.test(namespace) === false);
  if (foreign) return `Przestrzeń nazw elementu ${foreign.name}`;
  for (const child of children) {
    const fault = checkElement(child);
    if (fault) return fault;
  }
}

function checkHeader({ children: [code, variant] }: XMLElement): string | undefined {
  if (code.attributes.kodSystemowy !== `${code.text} (${variant.text})`) return 'Atrybut kodSystemowy elementu KodFormularza';
}

function checkPositions({ children }: XMLElement): string | undefined {
  const positions = children.find(({ name }) => name === 'PozycjeSzczegolowe')!.children;
  const numbers = positions.map(({ name }) => Number(name.slice(2).replace('_', '.')));
  const index = numbers.findIndex((number, at) => at > 0 && number <= numbers[at - 1]);
  if (index > 0) return `Kolejność elementu ${positions[index].name}`;
}
