import { webcrypto } from 'node:crypto';

/** Loads the library of signatures and hands it what it finds in browsers alone. */
export async function loadXades(): Promise<typeof import('xadesjs') & Pick<typeof import('xml-core'), 'Stringify'>> {
  const [xades, { setNodeDependencies, Stringify }, { DOMImplementation, DOMParser, XMLSerializer }, xpath] = await Promise.all([
    import('xadesjs'),
    import('xml-core'),
    import('@xmldom/xmldom'),
    import('xpath'),
  ]);
  setNodeDependencies({ DOMImplementation, DOMParser, XMLSerializer, xpath: xpath.default } as never);
  xades.Application.setEngine('NodeJS', webcrypto as Crypto);
  return { ...xades, Stringify };
}
