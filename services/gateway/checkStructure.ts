import { findSchema } from '../schemas/findSchema';
import { PERSON } from '../schemas/persons';
import { amount, anything, type ElementRule, one, optional, type Part } from '../schemas/Schema';
import type { XMLElement } from './readXML';

/** What ends a declaration of any form: the data that authorise it, or a signature. */
const SIGNING: Part[] = [
  optional({
    ...one('DaneAutoryzujace', [...PERSON, one('Kwota', (text) => amount(text) && /\.\d\d$/.test(text))]),
    namespace: 'http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/',
  }),
  optional({ ...one('Signature', anything), namespace: 'http://www.w3.org/2000/09/xmldsig#' }),
];

/** The first thing in a declaration that the form's schema refuses, or none. */
export function checkStructure(declaration: XMLElement): string | undefined {
  const { children, name, namespace } = declaration;
  const header = children[0]?.children ?? [];
  const year = header.find((element) => element.name === 'Rok')?.text;
  const schema = findSchema(header[0]?.attributes.kodSystemowy, year);
  if (!schema) return 'Atrybut kodSystemowy elementu KodFormularza';
  if (name !== schema.root) return `Element ${name} zamiast ${schema.root}`;
  if (namespace !== (schema.namespace ?? namespace)) return `Przestrzeń nazw elementu ${name}`;
  return checkParts([...schema.content, ...SIGNING], declaration, namespace);
}

/** Whether the children of an element are what its schema lists, and no more. */
function checkParts(parts: Part[], { children, name }: XMLElement, namespace: string): string | undefined {
  const left = [...children];
  const take = (part: Part): string | undefined => {
    if ('optional' in part) return begins(part.optional, left[0]) ? takeAll(part.optional) : undefined;
    if ('either' in part) return takeAll(part.either.find((option) => begins(option, left[0])) ?? part.either[0]);
    const element = left.shift();
    if (!element) return `Brak elementu ${part.name} w elemencie ${name}`;
    return element.name === part.name ? checkElement(part, element, namespace) : `Element ${element.name} zamiast ${part.name}`;
  };
  const takeAll = (list: Part[]): string | undefined => {
    for (const part of list) {
      const fault = take(part);
      if (fault) return fault;
    }
  };
  return takeAll(parts) ?? (left.length ? `Element ${left[0].name} w elemencie ${name}` : undefined);
}

function begins([first, ...others]: Part[], element: XMLElement | undefined): boolean {
  if (!first || !element) return false;
  if ('optional' in first) return begins(first.optional, element) || begins(others, element);
  return 'either' in first ? first.either.some((option) => begins(option, element)) : first.name === element.name;
}

function checkElement(rule: ElementRule, element: XMLElement, outer: string): string | undefined {
  const { attributes = {}, content, name, namespace = outer } = rule;
  if (element.namespace !== namespace) return `Przestrzeń nazw elementu ${name}`;
  const wrong = Object.entries(attributes).find(([attribute, text]) => element.attributes[attribute] !== text);
  if (wrong) return `Atrybut ${wrong[0]} elementu ${name}`;
  if (Array.isArray(content)) return checkParts(content, element, namespace);
  if (typeof content === 'object') return content.findFault(element.children);
  return content(element.text) && !element.children.length ? undefined : `Wartość elementu ${name}`;
}
