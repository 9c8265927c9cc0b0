import { base64decode } from '#util/conversions';

const SIGNATURES = 'http://www.w3.org/2000/09/xmldsig#';

/** Whether a signed document is the declaration that was given to be signed: all of it, and nothing else but signatures. */
export function isSignedCopy(declaration: string, signed: string): boolean {
  const document = parse(signed);
  const signatures = [...document.getElementsByTagNameNS(SIGNATURES, 'Signature')];
  const root = document.documentElement;
  if (!signatures.length) return false;
  // A signature may stand in the document or around it.
  const contents = signatures[0] === root ? enclosed(root) : [root];
  for (const signature of signatures) if (signature !== root) signature.remove();
  const given = parse(declaration).documentElement;
  tidy(given);
  return contents.some((content) => {
    tidy(content);
    return content.isEqualNode(given);
  });
}

/** What a signature encloses, as elements or as coded text. */
function enclosed(signature: Element): Element[] {
  const objects = [...signature.children].filter(({ localName }) => localName === 'Object');
  return objects.flatMap(({ children, textContent }) => {
    if (children.length) return [...children];
    try {
      return [parse(base64decode(textContent!.replace(/\s/g, ''))).documentElement];
    } catch {
      return [];
    }
  });
}

function parse(text: string): Document {
  return new DOMParser().parseFromString(text.trim(), 'text/xml');
}

/** Blanks between elements and comments say nothing. */
function tidy(element: Element): void {
  element.normalize();
  for (const node of [...element.childNodes]) {
    if (node instanceof Element) tidy(node);
    else if (node.nodeType !== Node.TEXT_NODE || (element.children.length && !node.textContent!.trim())) node.remove();
  }
}
