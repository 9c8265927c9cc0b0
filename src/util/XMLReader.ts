import { SaxesParser } from 'saxes';

/** An element with attributes or child elements: attributes under "$", its text under "_", children by name. */
export interface XMLNode {
  $?: Record<string, string>;
  _?: string;
  /** A child as read; children that share a name form a list. */
  [child: string]: any;
}

/** An element as read; one that has only text is that text. */
export type XMLContent = string | XMLNode;

interface OpenElement {
  name: string;
  node: XMLNode;
  text: string;
}

/** Reads XML text into a tree of plain maps. */
export class XMLReader {
  /**
   * The document as a map whose one member is the root element. Malformed text throws when `strict`, otherwise as much is
   * read as can be made out.
   */
  static read(text: string, strict = true): XMLNode {
    const parser = new SaxesParser();
    const document: OpenElement = { name: '', node: {}, text: '' };
    const open = [document];
    const addText = (part: string) => {
      open[open.length - 1].text += part;
    };
    const close = () => {
      const element = open.pop()!;
      addChild(open[open.length - 1].node, element.name, contentOf(element));
    };
    parser.on('opentag', ({ name, attributes }) => {
      const node: XMLNode = {};
      if (Object.keys(attributes).length) node.$ = { ...attributes };
      open.push({ name, node, text: '' });
    });
    parser.on('text', addText);
    parser.on('cdata', addText);
    parser.on('closetag', close);
    if (!strict) parser.on('error', () => {});

    const readable = withoutUnnameable(text);
    parser.write(strict ? readable : withLooseMarksEscaped(readable)).close();
    while (open.length > 1) close();
    return document.node;
  }
}

function contentOf({ node, text }: OpenElement): XMLContent {
  const hasChildren = Object.keys(node).some((name) => name !== '$');
  if (!hasChildren && !node.$) return text;
  // Between child elements blanks are layout.
  if (hasChildren ? text.trim() : text) node._ = text;
  return node;
}

function addChild(node: XMLNode, name: string, child: XMLContent): void {
  if (name === '__proto__') return;
  if (!Object.hasOwn(node, name)) node[name] = child;
  else if (Array.isArray(node[name])) node[name].push(child);
  else node[name] = [node[name], child];
}

const TAG = /<!\[CDATA\[[\s\S]*?\]\]>|<!--[\s\S]*?-->|<(\/?)([\d$][^\s/>]*)(?:[^>"']|"[^"]*"|'[^']*')*?(\/?)>/g;

/** The text without the elements that a map with keys such as "2023" gives: XML has no such names. */
function withoutUnnameable(text: string): string {
  if (!/<[\d$]/.test(text)) return text;
  let [kept, from, depth, cutName] = ['', 0, 0, ''];
  for (const { 0: tag, 1: closing, 2: name, 3: selfClosing, index } of text.matchAll(TAG)) {
    if (!name || (depth ? name !== cutName : closing)) continue;
    if (!depth) {
      kept += text.slice(from, index);
      cutName = name;
    }
    if (closing) depth--;
    else if (!selfClosing) depth++;
    if (!depth) from = index + tag.length;
  }
  return depth ? text : kept + text.slice(from);
}

const LOOSE_MARK = /<!\[CDATA\[[\s\S]*?\]\]>|&(?!(?:#\d+|#x[\da-f]+|lt|gt|amp|quot|apos);)|<(?![\w:/!?\u0080-\uffff])/gi;

/** The text with the ampersands and less-than signs escaped that begin nothing; the parser would take what follows for markup. */
function withLooseMarksEscaped(text: string): string {
  return text.replace(LOOSE_MARK, (mark) => ({ '&': '&amp;', '<': '&lt;' })[mark] ?? mark);
}
