import { DBPersonCompany } from '#data/DBPersonCompany';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import type { FormFields } from '#model/FormFields';
import { DataFormatter } from '#util/DataFormatter';
import type { XMLTree } from '#util/XMLWriter';
import countries from '../../../public/data/defKraje.json';
import { writePerson } from '../writePerson';
import type { Row } from './Definition';

/** The group of fields that a taxpayer's data and the answers of registers fill. */
const TAXPAYER = 'osoba_firma1';
const IS_PERSON = 'rodzaj == "2"';
const isCompany = (form: FormFields) => textOf(form, 'rodzaj') === '1';
/** What a field holds of the taxpayer. */
export const of = (field: string) => ({ field, table: TAXPAYER });
const required = (id: string, of: string) => `jezeli(${of} && !${id}, "Wypełnienie tego pola jest wymagane", "")`;

const PERSON: Row[] = [
  ['nazwisko', 'Nazwisko', 'nazwisko', { ...of('nazwisko'), width: 5, check: required('nazwisko', IS_PERSON) }],
  ['imie', 'Pierwsze imię', 'imie', { ...of('pierwszeImie'), width: 4, check: required('imie', IS_PERSON) }],
  ['urodzony', 'Data urodzenia', 'data', { ...of('dataUrodzenia'), width: 3, check: required('urodzony', IS_PERSON) }],
];

/** Who declares: a person or a company. */
export const IDENTITY: Row[] = [
  [
    'rodzaj',
    'Rodzaj podatnika',
    'lista',
    { width: 6, format: 'pokaz_wartosc', value: '*2:osoba fizyczna|1:podatnik niebędący osobą fizyczną' },
  ],
  ['identyfikator', 'NIP albo PESEL', 'nippesel', { ...of('NIPPESEL'), width: 6, required: true }],
  ...PERSON,
  ['nazwa_pelna', 'Nazwa pełna', 'nazwa', { ...of('nazwaPelna'), width: 8, check: required('nazwa_pelna', `!(${IS_PERSON})`) }],
  ['nazwa_skrocona', 'Nazwa skrócona', 'nazwa', { ...of('nazwa'), width: 4 }],
];

const inPoland = (id: string) => required(id, '(!kraj || kraj == "PL")');

/** Where the taxpayer lives or has his seat. */
export const ADDRESS: Row[] = [
  ['kraj', 'Kraj', 'kraj', { ...of('KodKraju'), width: 3, format: 'kodkraju', value: 'PL' }],
  ['wojewodztwo', 'Województwo', 'woj', { ...of('Wojewodztwo'), width: 5, check: inPoland('wojewodztwo') }],
  ['powiat', 'Powiat', 'pow', { ...of('Powiat'), width: 4, check: inPoland('powiat') }],
  ['gmina', 'Gmina', 'gmi', { ...of('Gmina'), width: 4, check: inPoland('gmina') }],
  ['ulica', 'Ulica', 'ulica', { ...of('Ulica'), width: 4 }],
  ['nr_domu', 'Numer domu', 't', { ...of('NrDomu'), width: 2, check: inPoland('nr_domu') }],
  ['nr_lokalu', 'Numer lokalu', 't', { ...of('NrLokalu'), width: 2 }],
  ['miejscowosc', 'Miejscowość', 'miejsc', { ...of('Miejscowosc'), width: 8, required: true }],
  ['kod_pocztowy', 'Kod pocztowy', 'kod', { ...of('KodPocztowy'), width: 4 }],
];

/** The office that the form goes to. */
export const OFFICE = { ...of('KodUrzedu'), width: 8, required: true as const };

export function officeCode(form: FormFields): string {
  return textOf(form, 'urzad_subfield_0');
}

export function textOf(form: FormFields, id: string): string {
  return String(form.getValue(id, false) ?? '').trim();
}

export function dateOf(form: FormFields, id: string): string {
  return DataFormatter.toDatabaseDate(form.getValue(id, false)) ?? '';
}

/** The taxpayer of a filled form. */
export function readTaxpayer(form: FormFields): DBPersonCompany {
  const identifier = textOf(form, 'identyfikator').replace(/\D/g, '');
  const { PESEL, NIP } = IdentyfikatorPodatkowyTypes;
  const isPESEL = identifier.length === 11;
  const country = textOf(form, 'kraj') || 'PL';
  // What was filled in before the choice of a company is nobody's data: they would authorise its declaration.
  const person = !isCompany(form) && {
    nazwisko: textOf(form, 'nazwisko'),
    pierwszeImie: textOf(form, 'imie'),
    dataUrodzenia: dateOf(form, 'urodzony'),
  };
  return Object.assign(new DBPersonCompany(), {
    czyPESEL: isPESEL ? PESEL : NIP,
    [isPESEL ? 'PESEL' : 'NIP']: identifier,
    ...person,
    nazwaPelna: textOf(form, 'nazwa_pelna'),
    nazwa: textOf(form, 'nazwa_skrocona'),
    KodKraju: countries.data.find(({ id, title }) => id === country || title === country)?.id ?? country,
    Wojewodztwo: textOf(form, 'wojewodztwo'),
    Powiat: textOf(form, 'powiat'),
    Gmina: textOf(form, 'gmina'),
    Ulica: textOf(form, 'ulica'),
    NrDomu: textOf(form, 'nr_domu'),
    NrLokalu: textOf(form, 'nr_lokalu'),
    Miejscowosc: textOf(form, 'miejscowosc'),
    KodPocztowy: textOf(form, 'kod_pocztowy'),
  });
}

/** The taxpayer as declarations name one: a person, or a company. */
export function writeTaxpayer(form: FormFields): XMLTree {
  const taxpayer = readTaxpayer(form);
  if (!isCompany(form)) return writePerson(taxpayer);
  const { NIP, nazwaPelna, nazwa } = taxpayer;
  return {
    'etd:OsobaNiefizyczna': { 'etd:NIP': NIP, 'etd:PelnaNazwa': nazwaPelna, 'etd:SkroconaNazwa': nazwa || nazwaPelna },
  };
}
