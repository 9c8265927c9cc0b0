import { EDEK_XML_FIELDS } from '#pit/checkDeclaration';
import { checkPositionRules } from './positionRules';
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
const DAY = { text: /^\d{4}-\d\d-\d\d$/ };
const PERSON = '(NIP|PESEL) ImiePierwsze Nazwisko DataUrodzenia ';
const SUBJECT = /^(OsobaFizyczna|OsobaNiefizyczna) AdresZamieszkania(Siedziby)? $/;
const ADDRESS = { children: /^(AdresPol|AdresZagr) $/, namespace: TYPES, attributes: { rodzajAdresu: /^RAD$/ } };
const END = 'Pouczenia (Zalaczniki )?(DaneAutoryzujace )?(Signature )?$';

/** The official structure of declarations, as far as it is the same for all forms. */
const RULES: Record<string, Rule> = {
  Deklaracja: { children: new RegExp(`^Naglowek Podmiot1 (Podmiot2 )?PozycjeSzczegolowe ${END}`) },
  ZgloszenieNIP: { children: new RegExp(`^Naglowek Podmiot1 ${END}`) },
  Naglowek: { children: /^KodFormularza WariantFormularza CelZlozenia (Rok|Data) KodUrzedu $/ },
  KodFormularza: {
    text: /^(PIT-\d\d[LS]*|PCC-3|ZAP-3)$/,
    attributes: { kodSystemowy: /^[A-Z]+-\d+[LS]* \(\d+\)$/, wersjaSchemy: /^\d-\dE$/ },
  },
  WariantFormularza: { text: /^\d+$/ },
  CelZlozenia: { text: /^[12]$/ },
  Rok: { text: /^20\d\d$/ },
  Data: DAY,
  KodUrzedu: { text: /^\d{4}$/ },
  Podmiot2: { children: SUBJECT, attributes: { rola: /^Małżonek$/ } },
  OsobaFizyczna: { children: new RegExp(`^${PERSON}(ImieOjca )?(ImieMatki )?$`), namespace: TYPES },
  OsobaNiefizyczna: { children: /^NIP PelnaNazwa SkroconaNazwa $/, namespace: TYPES },
  NIP: { text: /^\d{10}$/ },
  PESEL: { text: /^\d{11}$/ },
  ImiePierwsze: FILLED,
  Nazwisko: FILLED,
  DataUrodzenia: DAY,
  AdresZamieszkania: ADDRESS,
  AdresZamieszkaniaSiedziby: ADDRESS,
  AdresPol: {
    children: /^KodKraju Wojewodztwo Powiat Gmina (Ulica )?NrDomu (NrLokalu )?Miejscowosc KodPocztowy $/,
    namespace: TYPES,
  },
  AdresZagr: { children: /^KodKraju (KodPocztowy )?Miejscowosc (Ulica )?(NrDomu )?(NrLokalu )?$/, namespace: TYPES },
  KodKraju: { text: /^[A-Z]{2}$/ },
  ...Object.fromEntries(
    ['Wojewodztwo', 'Powiat', 'Gmina', 'Ulica', 'NrDomu', 'NrLokalu', 'Miejscowosc', 'KodPocztowy'].map((name) => [name, FILLED]),
  ),
  PozycjeSzczegolowe: { children: /^(P_\d+[A-Z]?(_\d)? )*$/ },
  Pouczenia: { text: /^1$/ },
  DaneAutoryzujace: { children: new RegExp(`^${PERSON}Kwota $`), namespace: AUTHORISATION },
  Kwota: { text: /^\d+\.\d\d$/ },
};

/** Attachments and signatures have structures of their own. */
const OWN_STRUCTURE = ['Zalaczniki', 'Signature'];

/** What goes for one form and not for all. */
const OF_FORM: Record<string, Record<string, Rule>> = {
  PIT: {
    KodFormularza: { attributes: { kodPodatku: /^(PIT|PPE|PPW)$/, rodzajZobowiazania: /^Z$/ } },
    CelZlozenia: { attributes: { poz: /^P_\d+$/ } },
    Podmiot1: { children: SUBJECT, attributes: { rola: /^Podatnik$/ } },
  },
  PCC: {
    KodFormularza: { attributes: { kodPodatku: /^PCC$/, rodzajZobowiazania: /^Z$/ } },
    CelZlozenia: { attributes: { poz: /^P_6$/ } },
    Data: { attributes: { poz: /^P_4$/ } },
    Podmiot1: { children: SUBJECT, attributes: { rola: /^Podatnik$/ } },
  },
  ZAP: { Podmiot1: { children: /^OsobaFizyczna AdresZamieszkania /, attributes: { rola: /^Składający$/ } } },
};

/** The first thing in a declaration that is against the official structure, or none. */
export function checkStructure(declaration: XMLElement): string | undefined {
  const { name, children } = declaration;
  if (name !== 'Deklaracja' && name !== 'ZgloszenieNIP') return `Element ${name} zamiast Deklaracja`;
  const fault = checkElement(declaration, RULES) ?? checkHeader(children[0]);
  const code = children[0]?.children[0]?.text.slice(0, 3);
  return fault ?? checkElement(declaration, OF_FORM[code]) ?? checkPositions(declaration);
}

function checkElement(element: XMLElement, rules: Record<string, Rule>): string | undefined {
  const { name, children, text, attributes } = element;
  if (OWN_STRUCTURE.includes(name)) return;
  const rule = rules[name] ?? {};
  const names = children.map((child) => `${child.name} `).join('');
  if (rule.children && !rule.children.test(names)) return `Zawartość elementu ${name}: ${names || 'brak'}`;
  if (rule.text && !rule.text.test(text)) return `Wartość elementu ${name}`;
  for (const [attribute, pattern] of Object.entries(rule.attributes ?? {}))
    if (!pattern.test(attributes[attribute] ?? '')) return `Atrybut ${attribute} elementu ${name}`;
  const foreign = children.find(({ namespace }) => rule.namespace?.test(namespace) === false);
  if (foreign) return `Przestrzeń nazw elementu ${foreign.name}`;
  for (const child of children) {
    const fault = checkElement(child, rules);
    if (fault) return fault;
  }
}

function checkHeader({ children: [code, variant] }: XMLElement): string | undefined {
  if (code.attributes.kodSystemowy !== `${code.text} (${variant.text})`) return 'Atrybut kodSystemowy elementu KodFormularza';
}

function checkPositions({ children }: XMLElement): string | undefined {
  const positions = children.find(({ name }) => name === 'PozycjeSzczegolowe')?.children;
  if (!positions) return;
  const symbol = children[0].children[0].attributes.kodSystemowy;
  // Of some yearly forms no number is published.
  const areKnown = !symbol.startsWith('PIT') || symbol in EDEK_XML_FIELDS;
  if (areKnown && !positions.length) return 'Zawartość elementu PozycjeSzczegolowe: brak';
  // "43A" stands before "43".
  const numbers = positions.map(
    ({ name }) => Number.parseFloat(name.slice(2).replace('_', '.')) - (/[A-Z]$/.test(name) ? 0.5 : 0),
  );
  const index = numbers.findIndex((number, at) => at > 0 && number <= numbers[at - 1]);
  if (index > 0) return `Kolejność elementu ${positions[index].name}`;
  return checkPositionRules(symbol, positions);
}
