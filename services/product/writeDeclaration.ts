import type { DBPersonCompany } from '#data/DBPersonCompany';
import { type XMLTree, XMLWriter } from '#util/XMLWriter';
import type { ElementRule, Part, Schema } from '../schemas/Schema';
import { identifierOf } from './writePerson';

/** What elements hold, by their names: texts, further elements, or a tree that is written as it is. */
export interface Values {
  [name: string]: string | number | null | undefined | Values | XMLTree;
}

/** What one form declares. */
export interface Declaration {
  schema: Schema;
  /** Who declares, and whose data authorise the declaration. */
  taxpayer: DBPersonCompany;
  values: Values;
}

/** An official declaration as XML: the values in the order and the namespaces that the schema gives them. */
export function writeDeclaration({ schema, values }: Declaration): string {
  const { content, namespace, root, symbol, types } = schema;
  const tree = {
    '@xmlns:tns': namespace ?? `urn:zelvo:${symbol.replace(/ \((\d+)\)/, ':$1')}`,
    '@xmlns:etd': types,
    ...writeParts(content, values, 'tns'),
  };
  const text = XMLWriter.print({ root: `tns:${root}`, tree });
  return text.replace('?>', ' encoding="UTF-8"?>');
}

function writeParts(parts: Part[], values: Values, prefix: string): XMLTree {
  const trees = parts.map((part): XMLTree => {
    if ('name' in part) return writeElement(part, values, prefix);
    const options = 'either' in part ? part.either : [part.optional];
    return Object.assign(
      {},
      ...options.filter((option) => isGiven(option, values)).map((option) => writeParts(option, values, prefix)),
    );
  });
  return Object.assign({}, ...trees);
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** Whether anything is told of parts that may be missing. A zero tells something only beside what is none. */
function isGiven(parts: Part[], values: Values): boolean {
  return parts.some((part) => {
    if ('either' in part) return part.either.some((option) => isGiven(option, values));
    if ('optional' in part) return isGiven(part.optional, values);
    const value = values[part.name];
    if (typeof value !== 'object' || !value) return !isEmpty(value) && Number(value) !== 0;
    return !Array.isArray(part.content) || isGiven(part.content, value as Values);
  });
}

function writeElement({ attributes = {}, content, fixed, name, namespace }: ElementRule, values: Values, outer: string): XMLTree {
  const value = values[name] ?? fixed;
  if (isEmpty(value)) return {};
  const prefix = namespace ? 'etd' : outer;
  const marks = Object.fromEntries(Object.entries(attributes).map(([attribute, text]) => [`@${attribute}`, text]));
  const inner = Array.isArray(content)
    ? writeParts(content, value as Values, prefix)
    : typeof value === 'object'
      ? value
      : { '#text': value };
  return { [`${prefix}:${name}`]: { ...marks, ...inner } };
}

/** What the application needs to send a declaration without a signature; the income of the year before is asked for. */
export function sendingSettings({ taxpayer }: Declaration): object {
  const { pierwszeImie, nazwisko, dataUrodzenia } = taxpayer;
  const [kind, identifier] = identifierOf(taxpayer);
  const identity = { pierwszeImie, nazwisko, dataUrodzenia };
  return {
    ...identity,
    PESEL: '',
    NIP: '',
    [kind]: identifier,
    kwotaPoprzedniRok: null,
    daneAutoryzacyjneOK: Boolean(identifier) && Object.values(identity).every(Boolean),
  };
}
