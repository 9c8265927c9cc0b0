import { loadXades } from '../assistant/loadXades';

const SIGNATURES = 'http://www.w3.org/2000/09/xmldsig#';

/** Whether a declaration ends in a signature of all that stands before it, which holds. */
export async function hasValidSignature(declaration: string): Promise<boolean> {
  try {
    const { Parse, SignedXml } = await loadXades();
    const document = Parse(declaration);
    const signature = lastElementOf(document.documentElement);
    if (signature?.namespaceURI !== SIGNATURES) return false;
    const signed = new SignedXml(document);
    signed.LoadXml(signature);
    const isWhole = signed.XmlSignature.SignedInfo.References.Some(({ Uri }) => !Uri);
    return isWhole && (await signed.Verify());
  } catch {
    // What does not hold is thrown, with the reason.
    return false;
  }
}

/** Outside browsers documents have no `lastElementChild`. */
function lastElementOf(element: Element): Element | undefined {
  return Array.from(element.childNodes).findLast((node): node is Element => node.nodeType === 1);
}
