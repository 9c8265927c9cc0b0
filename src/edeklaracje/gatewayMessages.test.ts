import { expect, test } from 'vitest';
import { DBForm } from '#model/DBForm';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { base64decode } from '#util/conversions';
import { declarationToSend, fileRead, NIP_PESEL, sendDocumentXML } from './gatewayMessages';

const PERSON = { pierwszeImie: ' JAN ', nazwisko: 'ŁOŚ & "$1"', dataUrodzenia: '1990-01-01', PESEL: '90010112349' };
const OLD = '<podp:DaneAutoryzujace><podp:Kwota>1</podp:Kwota>\n</podp:DaneAutoryzujace>';

function send(xml: string, members: Partial<EdeklaracjeSettings>) {
  const form = Object.assign(new DBForm(), { generatedEdekXML: xml });
  const settings = Object.assign(new EdeklaracjeSettings(form), PERSON, members);
  const record = Object.assign(new EdeklaracjeHistoryRecord(), { xml: declarationToSend(settings) });
  const message = sendDocumentXML(settings, record);
  expect(base64decode(/<ns1:document>(.*)<\/ns1:document>/.exec(message)![1])).toBe(record.xml);
  return { message, xml: record.xml };
}

test.each<[income: number | undefined, written: string]>([
  [1000, '1000.00'],
  [2040.5, '2040.50'],
  [1234.567, '1234.57'],
  [1.005, '1.01'],
  [0, '0.00'],
])('an income of %s authorises as %s', (kwotaPoprzedniRok, written) => {
  const { message, xml } = send(`<tns:Deklaracja><a/>\n${OLD}</tns:Deklaracja>`, { kwotaPoprzedniRok });
  expect(xml).toBe(
    '<tns:Deklaracja><a/>\n<podp:DaneAutoryzujace xmlns:podp="http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/">' +
      '<podp:PESEL>90010112349</podp:PESEL><podp:ImiePierwsze>JAN</podp:ImiePierwsze><podp:Nazwisko>ŁOŚ &amp; "$1"</podp:Nazwisko>' +
      `<podp:DataUrodzenia>1990-01-01</podp:DataUrodzenia><podp:Kwota>${written}</podp:Kwota></podp:DaneAutoryzujace></tns:Deklaracja>`,
  );
  expect(message).toMatch(
    /^<\?xml version="1.0" encoding="UTF-8"\?><soapenv:Envelope .*<wsa:Action>urn:sendUnsignDocument<\/wsa:Action><\/soapenv:Header><soapenv:Body><ns1:sendUnsignDocument [^\n]*$/,
  );
});

test('a NIP wins, a signed declaration goes out to the letter, and without an identifier or a declaration nothing does', () => {
  expect(send('<Deklaracja></Deklaracja>', { NIP: ' 5261040828 ' }).xml).toContain('<podp:NIP>5261040828</podp:NIP><podp:Imie');
  const signed = `<Deklaracja>${OLD}<ds:Signature/> </Deklaracja>\n`;
  const { message, xml } = send(signed, { sendEpodpis: true });
  expect(xml).toBe(signed);
  expect(message).toContain('<ns1:sendDocument ');
  expect(() => send('<Deklaracja></Deklaracja>', { PESEL: '' })).toThrow(
    expect.objectContaining({ message: expect.stringContaining('NIP/PESEL') }),
  );
  expect(() => send('', {})).toThrow(expect.objectContaining({ status: 400 }));
});

test('a test asks the test gateway for its receipt, and the sending after it is none', () => {
  const edeklaracjeHistory = [Object.assign(new EdeklaracjeHistoryRecord(), { test: true })];
  const settings = new EdeklaracjeSettings(Object.assign(new DBForm(), { edeklaracjeHistory }));
  expect(settings.test).toBe(true);
  settings.deserializeFromServer(PERSON);
  expect(settings.test).toBe(false);
});

test.each([
  [
    '<ns:refId>a1</ns:refId><ns:status>301</ns:status><ns:statusOpis>W toku</ns:statusOpis>',
    { refId: 'a1', status: 301, statusOpis: 'W toku' },
  ],
  ['<refId>a1</refId><status>x</status>', { refId: 'a1' }],
  ['<soap:refId>a1</soap:refId>', {}],
  ['<html>status 200</html>', {}],
  ['', {}],
])('the answer %s', (text, answer) => {
  expect(fileRead(text)).toEqual({ statusOpis: undefined, refId: undefined, ...answer });
});

test('a receipt names its taxpayers by NIP or PESEL', () => {
  const receipt = '<NIP1> 5261040828 </NIP1><PESEL2>90010112349</PESEL2>';
  expect([NIP_PESEL(1, receipt), NIP_PESEL(2, receipt), NIP_PESEL(2, '')]).toEqual([
    'NIP 5261040828',
    'Numer PESEL 90010112349',
    '',
  ]);
});
