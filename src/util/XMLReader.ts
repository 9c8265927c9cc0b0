import { SaxesParser } from 'saxes';
import { withoutUnnameable } from './withoutUnnameable';

/** An element with attributes or child elements: attributes under "$", its text under "_", children by name. */
export interface XMLNode {
  $?: Record<string, string>;
  _?: string;
  /** A child as read; children that share a name form a list. */
  [child: string]: any;
}

/** An element as read; one that has only text is that text. */
export type XMLContent = string | XMLNode;

/** Reads XML text into a tree of plain maps. */
export class XMLReader {
  /**
   * The document as a map whose one member is the root element. Malformed text throws when `strict`, otherwise as much is
   * read as can be made out.
   */
  static read(text: string, strict = true): XMLNode {
    return readPlain(text) ?? readAny(text, strict);
  }
}

interface OpenElement {
  name: string;
  node: XMLNode;
  text: string;
  hasChildren: boolean;
}

/** Far more levels than any document of ours has. What works through a tree would run out of stack some day. */
const MAX_DEPTH = 200;

/** Puts a tree together from what is read one after the other. */
class TreeBuilder {
  readonly document: XMLNode = {};
  private readonly open: OpenElement[] = [];
  /** The innermost open element, at first the document. */
  element: OpenElement = { name: '', node: this.document, text: '', hasChildren: false };

  private readonly noughts = new Map<object, XMLNode>();

  get isOpen(): boolean {
    return this.open.length > 0;
  }

  begin(name: string, attributes?: Record<string, string>): void {
    if (this.open.length === MAX_DEPTH) throw new Error('Dokument ma zbyt wiele poziomów');
    this.open.push(this.element);
    this.element = { name, node: attributes ? { $: attributes } : {}, text: '', hasChildren: false };
  }

  /** An element that holds no other. */
  add(name: string, attributes: Record<string, string> | undefined, text: string): void {
    addChild(this.element.node, name, attributes ? this.leaf(attributes, text) : text);
    this.element.hasChildren = true;
  }

  /** Most of a return are noughts: those of one kind share their node. */
  private leaf(attributes: Record<string, string>, text: string): XMLNode {
    if (text !== '0') return text ? { $: attributes, _: text } : { $: attributes };
    let nought = this.noughts.get(attributes);
    if (!nought) this.noughts.set(attributes, (nought = { $: attributes, _: text }));
    return nought;
  }

  end(): void {
    const { name, node, text, hasChildren } = this.element;
    this.element = this.open.pop()!;
    this.element.hasChildren = true;
    const isText = !hasChildren && !node.$;
    // Between child elements blanks are layout.
    if (!isText && (hasChildren ? text.trim() : text)) node._ = text;
    addChild(this.element.node, name, isText ? text : node);
  }
}

function addChild(node: XMLNode, name: string, child: XMLContent): void {
  if (name === '__proto__') return;
  if (!Object.hasOwn(node, name)) node[name] = child;
  else if (Array.isArray(node[name])) node[name].push(child);
  else node[name] = [node[name], child];
}

const PROLOG = /^(?:<\?xml version="1\.0"(?: encoding="[\w-]+")?\?>)?[ \n\t]*/;
/** An element without others in it, another tag or a CDATA section, and the text up to the next one. */
const PART =
  /<(?:([A-Za-z_][\w.:-]*)((?: [A-Za-z_][\w.:-]*="[^"<\t\n]*")*)(?:(\/)>|>(?:([^<]*)<\/\1>)?)|\/([\w.:-]+)>|!\[CDATA\[([\s\S]*?)\]\]>)([^<]*)/y;
const ENTITIES: Record<string, string> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#x9;': '\t',
  '&#xA;': '\n',
  '&#xD;': '\r',
};
/** Other entities, and characters that have to be checked or changed. */
const UNUSUAL = /&(?!(?:amp|lt|gt|quot|#x[9AD]);)|[^\t\n\x20-\ud7ff\ue000-\ufffd]/;

/**
 * Reads documents as we write them, of elements, text and nothing else, in a fraction of the time that a full parser
 * takes. It gives none for any other, whatever is wrong with it.
 */
function readPlain(text: string): XMLNode | undefined {
  if (UNUSUAL.test(text)) return;
  const tree = new TreeBuilder();
  // The same few attributes come again and again.
  const known = new Map<string, Record<string, string>>();
  PART.lastIndex = PROLOG.exec(text)![0].length;
  for (let end = PART.lastIndex; end < text.length; end = PART.lastIndex) {
    const part = PART.exec(text);
    if (!part) return;
    // By their numbers: taking a list apart is slow until the browser has run this a thousand times.
    const { 1: name, 2: attributes, 3: isEmpty, 4: content = isEmpty && '', 5: closed, 6: cdata = '', 7: after } = part;
    // One root holds everything.
    if (!tree.isOpen && (!name || tree.element.hasChildren)) return;
    if (attributes && !known.has(attributes)) {
      const read = readAttributes(attributes);
      if (!read) return;
      known.set(attributes, read);
    }
    if (content?.includes(']]>') || after.includes(']]>') || (closed && closed !== tree.element.name)) return;
    if (closed) tree.end();
    else if (content !== undefined) tree.add(name, known.get(attributes), decode(content));
    else if (name) tree.begin(name, known.get(attributes));
    if (!tree.isOpen && /[^ \n\t]/.test(after)) return;
    tree.element.text += cdata + decode(after);
  }
  return tree.isOpen || !tree.element.hasChildren ? undefined : tree.document;
}

/** The attributes by name, each written as ` name="value"`, or none when one comes twice. */
function readAttributes(text: string): Record<string, string> | undefined {
  const attributes: Record<string, string> = {};
  for (let start = 0; start < text.length; ) {
    const mark = text.indexOf('=', start);
    const end = text.indexOf('"', mark + 2);
    const name = text.slice(start + 1, mark);
    if (Object.hasOwn(attributes, name)) return;
    attributes[name] = decode(text.slice(mark + 2, end));
    start = end + 1;
  }
  return attributes;
}

function decode(text: string): string {
  return text.includes('&') ? text.replace(/&[^;]+;/g, (entity) => ENTITIES[entity]) : text;
}

function readAny(text: string, strict: boolean): XMLNode {
  const parser = new SaxesParser();
  const tree = new TreeBuilder();
  const addText = (part: string) => {
    tree.element.text += part;
  };
  parser.on('opentag', ({ name, attributes }) => {
    tree.begin(name, Object.keys(attributes).length ? { ...attributes } : undefined);
  });
  parser.on('text', addText);
  parser.on('cdata', addText);
  parser.on('closetag', () => tree.end());
  if (!strict) parser.on('error', () => {});

  const readable = withoutUnnameable(text);
  parser.write(strict ? readable : withLooseMarksEscaped(readable)).close();
  while (tree.isOpen) tree.end();
  return tree.document;
}

const LOOSE_MARK = /<!\[CDATA\[[\s\S]*?(?:\]\]>|$)|&(?!(?:#\d+|#x[\da-f]+|lt|gt|amp|quot|apos);)|<(?![\w:/!?\u0080-\uffff])/gi;

/** The text with the ampersands and less-than signs escaped that begin nothing; the parser would take what follows for markup. */
function withLooseMarksEscaped(text: string): string {
  return text.replace(LOOSE_MARK, (mark) => ({ '&': '&amp;', '<': '&lt;' })[mark] ?? mark);
}
