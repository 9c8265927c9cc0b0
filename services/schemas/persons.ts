import { country, day, digits, either, filled, one, optional, type Part } from './Schema';

const TYPES = 'http://crd.gov.pl/xml/schematy/dziedzinowe/mf/';
/** The types that all forms share, by the year from which forms use them. */
export const TYPES_2021 = `${TYPES}2021/06/09/eD/DefinicjeTypy/`;
export const TYPES_2022 = `${TYPES}2022/09/13/eD/DefinicjeTypy/`;

const NAMES = [one('ImiePierwsze', filled), one('Nazwisko', filled), one('DataUrodzenia', day)];
export const PARENTS = [optional(one('ImieOjca', filled)), optional(one('ImieMatki', filled))];

/** A person by whichever number he pays taxes under. */
export const PERSON: Part[] = [either([one('NIP', digits(10))], [one('PESEL', digits(11))]), ...NAMES];

/** A person or a company. */
export const TAXPAYER = either(
  [one('OsobaFizyczna', [...PERSON, ...PARENTS])],
  [one('OsobaNiefizyczna', [one('NIP', digits(10)), one('PelnaNazwa', filled), one('SkroconaNazwa', filled)])],
);

const STREET = optional(one('Ulica', filled));
const FLAT = optional(one('NrLokalu', filled));

export const POLISH_ADDRESS: Part[] = [
  one('KodKraju', (text) => text === 'PL'),
  one('Wojewodztwo', filled),
  one('Powiat', filled),
  one('Gmina', filled),
  STREET,
  one('NrDomu', filled),
  FLAT,
  one('Miejscowosc', filled),
  one('KodPocztowy', filled),
];

const FOREIGN_ADDRESS: Part[] = [
  one('KodKraju', (text) => country(text) && text !== 'PL'),
  optional(one('KodPocztowy', filled)),
  one('Miejscowosc', filled),
  STREET,
  optional(one('NrDomu', filled)),
  FLAT,
];

export const ADDRESS = either([one('AdresPol', POLISH_ADDRESS)], [one('AdresZagr', FOREIGN_ADDRESS)]);
