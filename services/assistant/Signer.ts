/*
 * Keeps an RSA key and its self-signed certificate in signer.json and makes enveloped XAdES
 * signatures with them. Opening reads the pair, or makes and stores it first, so later starts with
 * the same folder sign with the same certificate. Signing computes the signature over the parsed
 * document, then puts it into the text as it was given.
 */
import { webcrypto } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { readKept, writeKept } from '../server/keptFiles';
import { loadXades } from './loadXades';

const ALGORITHM = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
const YEAR = 365 * 24 * 3600_000;

interface Identity {
  /** Both in Base64. */
  key: string;
  certificate: string;
}

/** Signs declarations in the form that the government's gateway takes, with a certificate made at the first start. */
export class Signer {
  private constructor(
    private readonly key: webcrypto.CryptoKey,
    /** Base64 of the certificate. */
    private readonly certificate: string,
  ) {}

  static async open(folder: string): Promise<Signer> {
    const file = join(folder, 'signer.json');
    let identity = readKept<Identity>(file);
    if (!identity) {
      identity = await makeIdentity();
      mkdirSync(folder, { recursive: true });
      // The file holds the private key, so the mode leaves it to its owner alone.
      writeKept(file, identity, 0o600);
    }
    const { key, certificate } = identity;
    const bytes = Buffer.from(key, 'base64');
    return new Signer(await webcrypto.subtle.importKey('pkcs8', bytes, ALGORITHM, true, ['sign']), certificate);
  }

  /** The document with its signature as the last element; all else stays to the letter. */
  async sign(xml: string): Promise<string> {
    const { Parse, SignedXml, Stringify } = await loadXades();
    const signature = new SignedXml();
    // The enveloped transform leaves the signature itself out of the digest; that is why it can be
    // put into the document afterwards.
    await signature.Sign(ALGORITHM, this.key as CryptoKey, Parse(xml), {
      x509: [this.certificate],
      signingCertificate: this.certificate,
      references: [{ uri: '', hash: ALGORITHM.hash, transforms: ['enveloped'] }],
    });
    // The last closing tag is the root's, so the signature lands just before it. Writing out the
    // parsed document instead could change its spelling.
    const end = xml.lastIndexOf('</');
    return xml.slice(0, end) + Stringify(signature.GetXml()!) + xml.slice(end);
  }
}

async function makeIdentity(): Promise<Identity> {
  // The certificate library expects the metadata functions of Reflect when it loads, so this
  // import has to come first.
  await import('reflect-metadata');
  const { cryptoProvider, X509CertificateGenerator } = await import('@peculiar/x509');
  cryptoProvider.set(webcrypto as Crypto);
  // The exponent's bytes are read with the highest first: 1 · 65536 + 0 · 256 + 1 = 65537.
  const shape = { ...ALGORITHM, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) };
  const keys = await webcrypto.subtle.generateKey(shape, true, ['sign', 'verify']);
  const certificate = await X509CertificateGenerator.createSelfSigned({
    name: 'CN=Podpis lokalny Zelvo, C=PL',
    keys: keys as CryptoKeyPair,
    notBefore: new Date(Date.now() - YEAR),
    notAfter: new Date(Date.now() + 10 * YEAR),
    signingAlgorithm: ALGORITHM,
  });
  const key = Buffer.from(await webcrypto.subtle.exportKey('pkcs8', keys.privateKey)).toString('base64');
  return { key, certificate: certificate.toString('base64') };
}
