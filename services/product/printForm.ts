import { readOptionList } from '#fields/optionList';
import type { FormFields } from '#model/FormFields';
import { DataFormatter } from '#util/DataFormatter';
import { childOf, readXML, type XMLElement } from '../gateway/readXML';
import { catalogue } from '../secure/catalogue';
import type { FieldDefinition } from './definitions/Definition';
import { definitionOf } from './definitions/definitionOf';
import { meaningsOf } from './forms';
import { officeOf, titleOf } from './printReturn';
import { refuse } from './readReturn';
import type { Printout } from './writePDF';

/** A form by its definition, such as the official receipt of a sent return. */
export function printForm(form: FormFields): Printout {
  const typ = form.typ ?? '';
  const sections = definitionOf(typ).sections.map(({ title, fields }) => ({
    title,
    rows: fields.flatMap((field) => {
      const value = printValue(form.getValue(field.id, false), field);
      return value ? [{ label: field.label, cells: [{ value }] }] : [];
    }),
    ofTexts: true,
  }));
  const symbol = catalogue.find(({ id }) => id === typ)?.symbol ?? 'Formularz';
  return { symbol, title: titleOf(typ), facts: [], persons: [], results: [], sections };
}

function printValue(value: unknown, { type, value: options }: FieldDefinition): string {
  if (type === 'cbx') return value ? 'tak' : '';
  if (type === 'lista') return readOptionList(options!).find(({ id }) => id === String(value))?.title ?? '';
  if (type === 'data' || type === 'meta_data_wypelnienia') return DataFormatter.formatDateBirth(value);
  if (/^(k|funk)0?$/.test(type)) return value ? DataFormatter.formatCurrencyNumber(value) : '';
  // A moment stands as it was stamped.
  return String(value ?? '').replace(/^(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)\S*$/, '$1 $2');
}

/** An official e-declaration, also one that another program made. */
export function printDeclaration(text: string): Printout {
  try {
    return readDeclaration(readXML(text));
  } catch (error) {
    throw refuse(`Plik nie jest e-Deklaracją: ${(error as Error).message}`);
  }
}

function readDeclaration(declaration: XMLElement): Printout {
  const header = childOf(declaration, 'Naglowek');
  const textOf = (name: string) => childOf(header, name).text;
  const symbol = `${textOf('KodFormularza')} (${textOf('WariantFormularza')})`;
  const labels = new Map(meaningsOf(symbol).flatMap(({ lines }) => lines.map(({ position, label }) => [`P_${position}`, label])));
  const rows = childOf(declaration, 'PozycjeSzczegolowe').children.map(({ name, text }) => {
    const label = labels.get(name);
    // An unknown position may hold a number that is no amount.
    const value = label || /^-?\d+\.\d\d$/.test(text) ? DataFormatter.formatNumber(text) : text;
    const number = name.replace('P_', '');
    return { label: label ?? `Pozycja ${number}`, cells: [{ number: label && number, value }] };
  });
  return {
    symbol,
    title: titleOf(catalogue.find((entry) => entry.symbol === symbol)?.id ?? ''),
    facts: [
      ['Rok podatkowy', textOf('Rok')],
      ['Urząd skarbowy', officeOf(textOf('KodUrzedu'))],
      ['Cel', textOf('CelZlozenia') === '2' ? 'korekta zeznania' : 'złożenie zeznania'],
    ],
    persons: declaration.children.filter(({ name }) => /^Podmiot\d/.test(name)).map(readPerson),
    results: [],
    sections: [{ title: 'Pozycje formularza', rows }],
  };
}

function readPerson(subject: XMLElement): Printout['persons'][number] {
  const person = childOf(subject, 'OsobaFizyczna');
  const partOf = (name: string) => person.children.find((child) => child.name === name)?.text ?? '';
  const identifiers = ['PESEL', 'NIP'].flatMap((name) => (partOf(name) ? [`${name} ${partOf(name)}`] : []));
  return {
    role: subject.name === 'Podmiot1' ? 'Podatnik' : 'Małżonek',
    name: `${partOf('ImiePierwsze')} ${partOf('Nazwisko')}`,
    lines: identifiers,
  };
}
