import { loadXades } from '../assistant/loadXades';
import { readXML } from './readXML';

const SIGNATURES = 'http://www.w3.org/2000/09/xmldsig#';
/** No signature has more references, nor more steps to what one of them signs: each goes through the whole document. */
const MOST = 4;

/** Whether a declaration ends in a signature of all that stands before it, which holds. */
export async function hasValidSignature(declaration: string): Promise<boolean> {
  try {
    // Throws what is nested too deeply.
    readXML(declaration);
    const { Parse, SignedXml } = await loadXades();
    const document = Parse(declaration);
    const signature = lastElementOf(document.documentElement);
    if (signature?.namespaceURI !== SIGNATURES) return false;
    const signed = new SignedXml(document);
    signed.LoadXml(signature);
    const { References } = signed.XmlSignature.SignedInfo;
    if (References.Count > MOST || References.Some(({ Transforms }) => Transforms.Count > MOST)) return false;
    return References.Some(({ Uri }) => !Uri) && (await signed.Verify());
  } catch {
    // What does not hold is thrown, with the reason.
    return false;
  }
}

/** Outside browsers documents have no `lastElementChild`. */
function lastElementOf(element: Element): Element | undefined {
  return Array.from(element.childNodes).findLast((node): node is Element => node.nodeType === 1);
}
