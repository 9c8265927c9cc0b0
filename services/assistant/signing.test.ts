import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { hasValidSignature } from '../gateway/hasValidSignature';
import { Signer } from './Signer';

const folder = mkdtempSync(join(tmpdir(), 'zelvo-signer-'));

afterAll(() => rmSync(folder, { recursive: true }));

const XML =
  '<?xml version="1.0" encoding="UTF-8"?><tns:D xmlns:tns="urn:a" b="Łoś">\n  <tns:P_1>żółć &amp; 1</tns:P_1>\n</tns:D>\n';

test('a signature holds until one letter changes, and the next start signs with the same certificate', async () => {
  const signed = await (await Signer.open(folder)).sign(XML);
  expect(signed.replace(/<ds:Signature .*<\/ds:Signature>/s, '')).toBe(XML);
  const again = await (await Signer.open(folder)).sign(XML);
  const certificateOf = (xml: string) => /X509Certificate>([^<]+)/.exec(xml)![1];
  expect(certificateOf(again)).toBe(certificateOf(signed));
  expect(statSync(join(folder, 'signer.json')).mode & 0o077).toBe(0);

  const isValid = { whole: signed, text: signed.replace('żółć', 'żółc'), attribute: signed.replace('Łoś', 'Los'), none: XML };
  const part = signed.replace(/<ds:Reference URI="">.*?<\/ds:Reference>/s, '');
  // To check all these steps takes hours.
  const endless = signed.replace(/<ds:Transform .*?>/s, (step) => step.repeat(20_000));
  const results = [];
  for (const xml of [...Object.values(isValid), part, endless, 'PIT']) results.push(await hasValidSignature(xml));
  expect(results).toEqual([true, false, false, false, false, false, false]);
});
