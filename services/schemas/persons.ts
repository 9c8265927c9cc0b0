import { country, day, digits, either, filled, one, optional, type Part, upTo } from './Schema';

const TYPES = 'http://crd.gov.pl/xml/schematy/dziedzinowe/mf/';
/** The types that all forms share, by the year from which forms use them. */
export const TYPES_2021 = `${TYPES}2021/06/09/eD/DefinicjeTypy/`;
export const TYPES_2022 = `${TYPES}2022/09/13/eD/DefinicjeTypy/`;

const NAMES = [one('ImiePierwsze', upTo(30)), one('Nazwisko', upTo(81)), one('DataUrodzenia', day)];
export const PARENTS = [optional(one('ImieOjca', filled)), optional(one('ImieMatki', filled))];

/** A person by whichever number he pays taxes under. */
export const PERSON: Part[] = [either([one('NIP', digits(10))], [one('PESEL', digits(11))]), ...NAMES];

/** A person or a company. */
export const TAXPAYER = either(
  [one('OsobaFizyczna', [...PERSON, ...PARENTS])],
  [one('OsobaNiefizyczna', [one('NIP', digits(10)), one('PelnaNazwa', filled), one('SkroconaNazwa', upTo(70))])],
);

const STREET = optional(one('Ulica', upTo(65)));
const HOUSE = one('NrDomu', upTo(9));
const FLAT = optional(one('NrLokalu', upTo(10)));
const PLACE = one('Miejscowosc', upTo(56));
const POST_CODE = one('KodPocztowy', upTo(8));

export const POLISH_ADDRESS: Part[] = [
  one('KodKraju', (text) => text === 'PL'),
  one('Wojewodztwo', upTo(36)),
  one('Powiat', upTo(36)),
  one('Gmina', upTo(36)),
  STREET,
  HOUSE,
  FLAT,
  PLACE,
  POST_CODE,
];

const FOREIGN_ADDRESS: Part[] = [
  one('KodKraju', (text) => country(text) && text !== 'PL'),
  optional(POST_CODE),
  PLACE,
  STREET,
  optional(HOUSE),
  FLAT,
];

export const ADDRESS = either([one('AdresPol', POLISH_ADDRESS)], [one('AdresZagr', FOREIGN_ADDRESS)]);
