import type { XMLElement } from '../gateway/readXML';

/** Whether a text is one that the office takes. */
export type TextRule = (text: string) => boolean;

/** Elements that no description lists, with a check of their own. */
interface Open {
  findFault: (children: readonly XMLElement[]) => string | undefined;
}

/** An element of a declaration, and what it holds: a text or other elements. */
export interface ElementRule {
  name: string;
  content: TextRule | Part[] | Open;
  attributes?: Record<string, string>;
  /** The text that stands there whoever declares. */
  fixed?: string;
  /** The namespace of the element and all in it, where that is not the form's. */
  namespace?: string;
}

/** Elements in their order. Some may be missing, all of them together, or stand for each other. */
export type Part = ElementRule | { optional: Part[] } | { either: Part[][] };

/** The official structure of a form: what is written after it, and checked against it. */
export interface Schema {
  /** "PCC-3 (6)". */
  symbol: string;
  /** What the office's system calls it, where that is not the symbol. */
  systemCode?: string;
  /** The name of the whole document. */
  root: string;
  /** Of some forms it is not published: their e-declarations pass only the gateway of this machine. */
  namespace?: string;
  /** The namespace of the types that all forms share, if the form has any of them. */
  types?: string;
  content: Part[];
}

export function one(name: string, content: ElementRule['content'], attributes?: Record<string, string>): ElementRule {
  return { name, content, attributes };
}

export function fixed(name: string, text: string, attributes?: Record<string, string>): ElementRule {
  return { name, content: (value) => value === text, attributes, fixed: text };
}

export const optional = (...parts: Part[]): Part => ({ optional: parts });
export const either = (...options: Part[][]): Part => ({ either: options });

/** The same, with all in it, in a namespace that is not the form's. */
export function inNamespace(namespace: string, part: Part): Part {
  if ('optional' in part) return optional(...part.optional.map((inner) => inNamespace(namespace, inner)));
  if ('either' in part) return either(...part.either.map((parts) => parts.map((inner) => inNamespace(namespace, inner))));
  return { ...part, namespace };
}

export const anything: Open = { findFault: () => undefined };

/** The beginning of each declaration: which form it is. */
export function formCode(symbol: string, tax: Record<string, string> = {}, version = '1-0E'): ElementRule[] {
  const [, name, variant] = /^(.*?)(?: \((\d+)\))?$/.exec(symbol)!;
  const code = fixed('KodFormularza', name, { kodSystemowy: symbol, ...tax, wersjaSchemy: version });
  return variant ? [code, fixed('WariantFormularza', variant)] : [code];
}

// Texts

const matches =
  (pattern: RegExp): TextRule =>
  (text) =>
    pattern.test(text);

export const filled = matches(/\S/);
export const upTo =
  (most: number): TextRule =>
  (text) =>
    filled(text) && text.length <= most;
export const capitals = matches(/^[^\p{Ll}]*\p{Lu}[^\p{Ll}]*$/u);
/** Amounts are never below 0. */
export const wholeAmount = matches(/^\d+$/);
export const amount = matches(/^\d+(\.\d\d?)?$/);
export const rate = matches(/^\d\d?(\.\d)?$/);
export const digits = (count: number) => matches(new RegExp(`^\\d{${count}}$`));
/** One of the codes from 1 on. */
export const codeTo = (last: number) => matches(new RegExp(`^[1-${last}]$`));
export const country = matches(/^[A-Z]{2}$/);
export const iban = matches(/^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/);
export const swift = matches(/^[A-Z]{6}[A-Z\d]{2}([A-Z\d]{3})?$/);
export const currency = matches(/^[A-Z]{3}$/);

/** A day that the calendar has. */
export const dayFrom =
  (first: string): TextRule =>
  (text) =>
    /^\d{4}-\d\d-\d\d$/.test(text) && text >= first && Boolean(new Date(`${text}T00:00Z`).toJSON()?.startsWith(text));
export const day = dayFrom('1900-01-01');
