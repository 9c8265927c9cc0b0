import { SaxesParser } from 'saxes';

/** An element by its local name, with what its namespace is. */
export interface XMLElement {
  name: string;
  namespace: string;
  attributes: Record<string, string>;
  children: XMLElement[];
  text: string;
}

/** Far more levels than any declaration has. */
const MAX_DEPTH = 50;

/** Reads a document as a peer does that resolves namespaces; malformed text and undeclared prefixes throw. */
export function readXML(text: string): XMLElement {
  const parser = new SaxesParser({ xmlns: true });
  const document: XMLElement = { name: '', namespace: '', attributes: {}, children: [], text: '' };
  const open = [document];
  const addText = (part: string) => {
    open[open.length - 1].text += part;
  };
  parser.on('opentag', ({ local, uri, attributes }) => {
    const values = Object.fromEntries(Object.values(attributes).map((attribute) => [attribute.name, attribute.value]));
    const element: XMLElement = { name: local, namespace: uri, attributes: values, children: [], text: '' };
    if (open.length > MAX_DEPTH) throw new Error('Dokument ma zbyt wiele poziomów');
    open[open.length - 1].children.push(element);
    open.push(element);
  });
  parser.on('text', addText);
  parser.on('cdata', addText);
  parser.on('closetag', () => {
    open.pop();
  });
  parser.write(text).close();
  return document.children[0];
}

/** The first child of a name; a missing one throws. */
export function childOf(element: XMLElement, name: string): XMLElement {
  const child = element.children.find((candidate) => candidate.name === name);
  if (!child) throw new Error(`Brak elementu ${name}`);
  return child;
}
