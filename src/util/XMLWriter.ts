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

/** Most of a return are numbers and names of types: nothing in them is forbidden or has to be escaped. */
const PLAIN = /^[\w .:,-]*$/;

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
  static findInvalidName({ root, tree }: XMLDocument, valid = new Set<string>()): string | undefined {
    if (!valid.has(root) && !NAME.test(root)) return root;
    valid.add(root);
    for (const [name, child] of children(tree)) {
      const invalid = XMLWriter.findInvalidName({ root: name, tree: child as XMLTree }, valid);
      if (invalid !== undefined) return invalid;
    }
  }

  /** A document's text, on one line unless `pretty`. */
  static print({ root, tree }: XMLDocument, pretty = true): string {
    return `<?xml version="1.0"?>${elementText(root, tree, pretty ? '\n' : '', pretty ? '  ' : '')}`;
  }
}

/** An element; `start` begins each of its lines, those of its children are indented by `step` more. */
function elementText(name: string, value: unknown, start: string, step: string): string {
  let [attributes, text, inner] = ['', '', ''];
  if (isMap(value)) {
    text = textOf(value);
    for (const member of Object.keys(value)) {
      if (member.startsWith('@') && isSet(value[member])) {
        attributes += ` ${member.slice(1)}="${escapeText(value[member], /[&<>"\t\n\r]/g)}"`;
      }
    }
    for (const [childName, child] of children(value)) inner += elementText(childName, child, start + step, step);
  } else if (isSet(value)) text = escapeText(value, /[&<>\r]/g);
  if (inner) return `${start}<${name}${attributes}>${text}${inner}${start}</${name}>`;
  return text ? `${start}<${name}${attributes}>${text}</${name}>` : `${start}<${name}${attributes}/>`;
}

/** The child elements, a list being one for each item. */
function children(tree: unknown): [string, unknown][] {
  const found: [string, unknown][] = [];
  if (!isMap(tree)) return found;
  for (const name of Object.keys(tree)) {
    if (name.startsWith('@') || name.startsWith('#')) continue;
    const value = tree[name];
    for (const item of Array.isArray(value) ? value : [value]) {
      if (item !== undefined && !isMissingNumber(item)) found.push([name, item]);
    }
  }
  return found;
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
  const text = String(value);
  return PLAIN.test(text) ? text : clean(text).replace(characters, (character) => ESCAPES[character]);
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
