/**
 * A tree that stands for an element: "@name" is an attribute, "#text" the text, "#cdata" the text as a CDATA section,
 * every other member a child element.
 */
export interface XMLTree {
  [member: string]: any;
}

export interface XMLDocument {
  root: string;
  tree: XMLTree;
}

const NAME = /^[\p{L}_:][\p{L}\p{M}\p{N}_:.-]*$/u;

/** Characters that no XML document can hold, not even escaped. */
const FORBIDDEN = /[^\t\n\r\u{20}-\u{D7FF}\u{E000}-\u{FFFD}\u{10000}-\u{10FFFF}]/gu;

/** A plain line break in an attribute, or a carriage return anywhere, would not be read back as it was. */
const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  '\t': '&#x9;',
  '\n': '&#xA;',
  '\r': '&#xD;',
};

/** Writes trees as XML text. */
export class XMLWriter {
  /** The first name in a document that XML does not allow, or none. */
  static findInvalidName({ root, tree }: XMLDocument): string | undefined {
    if (!NAME.test(root)) return root;
    for (const [name, child] of children(tree)) {
      const invalid = XMLWriter.findInvalidName({ root: name, tree: child as XMLTree });
      if (invalid !== undefined) return invalid;
    }
  }

  /** A document's text, on one line unless `pretty`. */
  static print({ root, tree }: XMLDocument, pretty = true): string {
    const lines = ['<?xml version="1.0"?>'];
    addElement(lines, root, tree, pretty ? '  ' : '', '');
    return lines.join(pretty ? '\n' : '');
  }
}

function addElement(lines: string[], name: string, value: unknown, step: string, indent: string): void {
  const tree: XMLTree = isMap(value) ? value : { '#text': value };
  const attributes = Object.keys(tree)
    .filter((member) => member.startsWith('@') && isSet(tree[member]))
    .map((member) => ` ${member.slice(1)}="${escapeText(tree[member], /[&<>"\t\n\r]/g)}"`);
  const tag = name + attributes.join('');
  const inner = children(tree);
  const text = textOf(tree);
  if (!inner.length) {
    lines.push(indent + (text ? `<${tag}>${text}</${name}>` : `<${tag}/>`));
    return;
  }
  lines.push(`${indent}<${tag}>${text}`);
  for (const [childName, child] of inner) addElement(lines, childName, child, step, indent + step);
  lines.push(`${indent}</${name}>`);
}

/** The child elements, a list being one for each item. */
function children(tree: unknown): [string, unknown][] {
  if (!isMap(tree)) return [];
  return Object.entries(tree)
    .filter(([name]) => !/^[@#]/.test(name))
    .flatMap(([name, value]) => (Array.isArray(value) ? value : [value]).map((item): [string, unknown] => [name, item]))
    .filter(([, value]) => value !== undefined && !isMissingNumber(value));
}

/** A number that is not there would be read back as not-a-number; left out, it is missing like any other value. */
function isMissingNumber(value: unknown): boolean {
  return isMap(value) && value['#text'] === null;
}

function textOf(tree: XMLTree): string {
  const { '#text': text, '#cdata': cdata } = tree;
  if (isSet(cdata)) return `<![CDATA[${clean(cdata).replaceAll(']]>', ']]]]><![CDATA[>')}]]>`;
  return isSet(text) ? escapeText(text, /[&<>\r]/g) : '';
}

function escapeText(value: unknown, characters: RegExp): string {
  return clean(value).replace(characters, (character) => ESCAPES[character]);
}

function clean(value: unknown): string {
  return String(value).replace(FORBIDDEN, '');
}

function isMap(value: unknown): value is XMLTree {
  return typeof value === 'object' && value !== null;
}

function isSet(value: unknown): boolean {
  return value !== null && value !== undefined;
}
