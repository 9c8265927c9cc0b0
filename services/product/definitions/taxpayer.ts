import { DBPersonCompany } from '#data/DBPersonCompany';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import type { FormFields } from '#model/FormFields';
import { T } from '#texts/T';
import { DataFormatter } from '#util/DataFormatter';
import countries from '../../../public/data/defKraje.json';
import type { Values } from '../writeDeclaration';
import { writePerson } from '../writePerson';
import { type FieldDefinition, type Row, TODAY } from './Definition';

/** The group of fields that a taxpayer's data and the answers of registers fill. */
const TAXPAYER = 'osoba_firma1';
const PERSON = '2';
const isCompany = (form: FormFields) => !['', PERSON].includes(textOf(form, 'rodzaj'));
/** What a field holds of the taxpayer. */
export const of = (field: string) => ({ field, table: TAXPAYER });
/** An empty field of which something else depends. */
export const needed = (id: string, condition: string) => `jezeli((${condition}) && !${id}, "${T.fieldRequired}", "")`;

const OF_PERSON: Row[] = [
  ['nazwisko', 'Nazwisko', 'nazwisko', { ...of('nazwisko'), width: 5, required: true }],
  ['imie', 'Pierwsze imię', 'imie', { ...of('pierwszeImie'), width: 4, required: true }],
  ['urodzony', 'Data urodzenia', 'data', { ...of('dataUrodzenia'), width: 3, required: true, to: TODAY }],
];
/** Characters of a company's short name. A full name that has no more stands for it. */
const SHORT = 70;
const OF_COMPANY: Row[] = [
  ['nazwa_pelna', 'Nazwa pełna', 'nazwa', { ...of('nazwaPelna'), width: 8, required: true }],
  [
    'nazwa_skrocona',
    'Nazwa skrócona',
    'nazwa',
    {
      ...of('nazwa'),
      width: 4,
      maxChars: SHORT,
      check: needed('nazwa_skrocona', `nazwa_pelna && nazwa_pelna.length > ${SHORT}`),
    },
  ],
];

/** Who declares: a person or a company. */
export const IDENTITY: Row[] = [
  ['identyfikator', 'NIP albo PESEL', 'nippesel', { ...of('NIPPESEL'), width: 6, required: true }],
  [
    'rodzaj',
    'Rodzaj podatnika',
    'lista',
    {
      ...of('RodzajPodatnika'),
      width: 6,
      format: 'pokaz_wartosc',
      value: `*${PERSON}:osoba fizyczna|1:podatnik niebędący osobą fizyczną`,
      check: `jezeli(rodzaj != "${PERSON}" && identyfikator && identyfikator.length == 11, "PESEL ma tylko osoba fizyczna", "")`,
    },
  ],
  ...OF_PERSON,
  ...OF_COMPANY,
];

const show = (rows: Row[], condition: string) => rows.map(([id]) => `getField("${id}").visible = ${condition};`).join('\n');

/** Shows the fields of a person, or those of a company. */
export const KIND: FieldDefinition = {
  id: 'pola_podatnika',
  label: '',
  type: 'funs',
  value: `${show(OF_PERSON, `rodzaj == "${PERSON}"`)}\n${show(OF_COMPANY, `rodzaj != "${PERSON}"`)}\n""`,
};

const inPoland = (id: string) => needed(id, '!kraj || kraj == "PL"');

/** Where the taxpayer lives or has his seat. */
export const ADDRESS: Row[] = [
  ['kraj', 'Kraj', 'kraj', { ...of('KodKraju'), width: 3, format: 'kodkraju', value: 'PL' }],
  ['wojewodztwo', 'Województwo', 'woj', { ...of('Wojewodztwo'), width: 5, maxChars: 36, check: inPoland('wojewodztwo') }],
  ['powiat', 'Powiat', 'pow', { ...of('Powiat'), width: 4, maxChars: 36, check: inPoland('powiat') }],
  ['gmina', 'Gmina', 'gmi', { ...of('Gmina'), width: 4, check: inPoland('gmina') }],
  ['ulica', 'Ulica', 'ulica', { ...of('Ulica'), width: 4 }],
  ['nr_domu', 'Numer domu', 'nrDomu', { ...of('NrDomu'), width: 2, check: inPoland('nr_domu') }],
  ['nr_lokalu', 'Numer lokalu', 'nrlokalu', { ...of('NrLokalu'), width: 2 }],
  ['miejscowosc', 'Miejscowość', 'miejsc', { ...of('Miejscowosc'), width: 8, required: true }],
  ['kod_pocztowy', 'Kod pocztowy', 'kod', { ...of('KodPocztowy'), width: 4, check: inPoland('kod_pocztowy') }],
];

/** The same fields for somebody else: the user's own data are none of his. */
export function ofAnother(rows: Row[]): Row[] {
  return rows.map(([id, label, type, more]) => [id, label, type, more?.table ? { ...more, table: 'osoba_firma2' } : more]);
}

/** The office that the form goes to. */
export const OFFICE = { ...of('KodUrzedu'), width: 8, required: true as const };

export function officeCode(form: FormFields): string {
  return textOf(form, 'urzad_subfield_0');
}

export function countryOf(form: FormFields, id: string): string {
  const country = textOf(form, id);
  return countries.data.find(({ id: code, title }) => code === country || title === country)?.id ?? country;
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
    ...readAddress(form),
  });
}

/** An address of a filled form; the names of its fields may begin in another way. */
export function readAddress(form: FormFields, prefix = '') {
  const read = (id: string) => textOf(form, prefix + id);
  return {
    KodKraju: countryOf(form, `${prefix}kraj`) || 'PL',
    Wojewodztwo: read('wojewodztwo'),
    Powiat: read('powiat'),
    Gmina: read('gmina'),
    Ulica: read('ulica'),
    NrDomu: read('nr_domu'),
    NrLokalu: read('nr_lokalu'),
    Miejscowosc: read('miejscowosc'),
    KodPocztowy: read('kod_pocztowy'),
  };
}

/** The taxpayer as declarations name one: a person, or a company. */
export function writeTaxpayer(form: FormFields): Values {
  const taxpayer = readTaxpayer(form);
  if (!isCompany(form)) return { OsobaFizyczna: writePerson(taxpayer) };
  const { NIP, nazwaPelna, nazwa } = taxpayer;
  return { OsobaNiefizyczna: { NIP, PelnaNazwa: nazwaPelna, SkroconaNazwa: nazwa || nazwaPelna } };
}
