import { expect, test } from 'vitest';
import { base64encode } from '#util/conversions';
import { isSignedCopy } from './isSignedCopy';

const GIVEN = '<?xml version="1.0"?>\n<d:D xmlns:d="urn:d">\n  <d:Nazwisko>Łoś</d:Nazwisko><d:P_1>5</d:P_1>\n</d:D>';
const SIGNATURE = '<s:Signature xmlns:s="http://www.w3.org/2000/09/xmldsig#">';
const signed = (content: string) => `<d:D xmlns:d="urn:d">${content}${SIGNATURE}</s:Signature></d:D>`;
const LOS = '<d:Nazwisko>Łoś</d:Nazwisko><d:P_1>5</d:P_1>';

test.each([
  ['with its signature', signed(LOS), true],
  ['inside its signature', `${SIGNATURE}<s:Object>${base64encode(GIVEN)}</s:Object></s:Signature>`, true],
  ['of somebody else', signed(LOS.replace('Łoś', 'Sarna')), false],
  ['with another amount', signed(LOS.replace('5', '50')), false],
  ['with more than was given', signed(`${LOS}<d:P_2>1</d:P_2>`), false],
  ['without a signature', GIVEN, false],
  ['that is none', 'OK', false],
])('a declaration %s', (_name, answer, isIt) => {
  expect(isSignedCopy(GIVEN, answer)).toBe(isIt);
});
