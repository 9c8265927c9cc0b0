import { randomUUID } from 'node:crypto';
import { mkdtempSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { Signer } from '../assistant/Signer';
import { createServer } from '../server/createServer';
import { services } from '../services';

const dataDir = mkdtempSync(join(tmpdir(), 'zelvo-gateway-'));
const start = () => createServer({ day: '2024-02-15', dataDir, appDir: dataDir, testing: true }, services);
let server = start();

afterAll(() => rmSync(dataDir, { recursive: true }));

const JAN =
  '<etd:PESEL>90010112349</etd:PESEL><etd:ImiePierwsze>Jan</etd:ImiePierwsze><etd:Nazwisko>Łoś</etd:Nazwisko><etd:DataUrodzenia>1990-01-01</etd:DataUrodzenia>';

/** A correction with the block that authorises it. */
function declaration(income: string, last = authorisation(income)): string {
  return `<?xml version="1.0" encoding="UTF-8"?>
<tns:Deklaracja xmlns:tns="urn:pit37" xmlns:etd="http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2022/09/13/eD/DefinicjeTypy/">
<tns:Naglowek><tns:KodFormularza kodSystemowy="PIT-37 (30)" kodPodatku="PIT" rodzajZobowiazania="Z" wersjaSchemy="1-0E">PIT-37</tns:KodFormularza>
<tns:WariantFormularza>30</tns:WariantFormularza><tns:CelZlozenia poz="P_10">2</tns:CelZlozenia><tns:Rok>2023</tns:Rok><tns:KodUrzedu>1435</tns:KodUrzedu></tns:Naglowek>
<tns:Podmiot1 rola="Podatnik"><etd:OsobaFizyczna>${JAN}</etd:OsobaFizyczna><etd:AdresZamieszkania rodzajAdresu="RAD"><etd:AdresPol>
<etd:KodKraju>PL</etd:KodKraju><etd:Wojewodztwo>mazowieckie</etd:Wojewodztwo><etd:Powiat>Warszawa</etd:Powiat><etd:Gmina>Warszawa</etd:Gmina>
<etd:NrDomu>5</etd:NrDomu><etd:Miejscowosc>Warszawa</etd:Miejscowosc><etd:KodPocztowy>00-001</etd:KodPocztowy></etd:AdresPol></etd:AdresZamieszkania></tns:Podmiot1>
<tns:PozycjeSzczegolowe><tns:P_10>1</tns:P_10><tns:P_145>300</tns:P_145></tns:PozycjeSzczegolowe><tns:Pouczenia>1</tns:Pouczenia>${last}</tns:Deklaracja>`;
}

function authorisation(income: string): string {
  const data = JAN.replaceAll('etd:', 'podp:').replace('Jan', 'JAN');
  return `<podp:DaneAutoryzujace xmlns:podp="http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/">${data}<podp:Kwota>${income}</podp:Kwota></podp:DaneAutoryzujace>`;
}

async function ask(
  action: string,
  content: string,
  path = '/secure/online/proxy.php',
  id: string = randomUUID(),
): Promise<string> {
  const body = `<?xml version="1.0" encoding="UTF-8"?><soapenv:Envelope xmlns:soapenv="http://www.w3.org/2003/05/soap-envelope" xmlns:wsa="http://www.w3.org/2005/08/addressing"><soapenv:Header><wsa:MessageID>urn:uuid:${id}</wsa:MessageID><wsa:Action>urn:${action}</wsa:Action></soapenv:Header><soapenv:Body><ns1:${action} xmlns:ns1="urn:x">${content}</ns1:${action}></soapenv:Body></soapenv:Envelope>`;
  const response = await server.request(path, { method: 'POST', body });
  expect(response.status).toBe(200);
  return response.text();
}

async function send(xml: string, action = 'sendUnsignDocument', path?: string): Promise<string | undefined> {
  const answer = await ask(action, `<ns1:document>${Buffer.from(xml).toString('base64')}</ns1:document>`, path);
  return /<ns:refId>(.+)<\/ns:refId><ns:status>301</.exec(answer)?.[1];
}

const askReceipt = (refId = '') => ask('requestUPO', `<ns1:refId>${refId}</ns1:refId>`);
const statusIn = (answer: string) => Number(/<ns:status>(\d+)</.exec(answer)?.[1]);
const held = async () => (await server.request('/gateway/_deliveries')).json();

test('a declaration gets its receipt at the third request, also after a restart', async () => {
  const refId = await send(declaration('50000.00'), undefined, '/gateway/uslugi/dokumenty/');
  expect(statusIn(await askReceipt(refId))).toBe(301);
  server = start();
  expect(statusIn(await askReceipt(refId))).toBe(302);
  const receipt = (await askReceipt(refId)).replaceAll('&lt;', '<').replaceAll('&gt;', '>');
  expect(statusIn(receipt)).toBe(200);
  for (const part of [
    '<KodUrzedu>1435<',
    '<PESEL1>90010112349<',
    '>PIT-37 (30)<',
    '<DataWplyniecia>2024-02-15T',
    '<StempelCzasu>',
  ])
    expect(receipt).toContain(part);
  expect(await held()).toEqual([expect.objectContaining({ refId, status: 200, document: declaration('50000.00') })]);
});

const scripted = (income: string) => declaration(income);
const without = (part: string | RegExp, replacement = '') => declaration('0.00').replace(part, replacement);

test.each([
  ['a wrong structure by script', scripted('401.00'), 401],
  ['a wrong signature by script', scripted('403.00'), 403],
  ['a second return by script', scripted('411.00'), 411],
  ['a wrong income by script', scripted('414.00'), 414],
  ['somebody else', without('<podp:PESEL>90010112349', '<podp:PESEL>90010112350'), 414],
  ['no authorisation', declaration('', ''), 414],
  ['an income without grosze', scripted('1000'), 401],
  ['no notices read', without(/<tns:Pouczenia>.*<\/tns:Pouczenia>/), 401],
  ['positions out of order', without('P_10>1</tns:P_10', 'P_146>1</tns:P_146'), 401],
  ['another variant than the header says', without('>30<', '>29<'), 401],
  ['an undeclared prefix', without('xmlns:tns="urn:pit37"'), 401],
  ['a person in the namespace of the form', without(/etd:(Nazwisko)/g, 'tns:$1'), 401],
  ['a tower of elements', without('>300<', `>${'<a>'.repeat(3000)}${'</a>'.repeat(3000)}<`), 401],
  ['no XML', 'PIT', 401],
])('%s is refused', async (_, xml, status) => {
  const answer = await askReceipt(await send(xml));
  expect(statusIn(answer)).toBe(status);
  expect(answer).toContain('<ns:statusOpis>');
});

test('a signed declaration needs a signature that holds, and no income', async () => {
  const signer = await Signer.open(dataDir);
  const send2 = async (xml: string) => statusIn(await askReceipt(await send(xml, 'sendDocument')));
  const signed = await signer.sign(declaration('', ''));
  expect(await send2(signed)).toBe(301);
  expect(await send2(signed.replace('>300<', '>900<'))).toBe(403);
  expect(await send2(await signer.sign(declaration('5.00')))).toBe(403);
  expect(await send2(declaration('', ''))).toBe(403);
});

test('a second return of a person for a form and year is refused, unless it is a correction or the first one was refused', async () => {
  const first = (income: string) => declaration(income).replace('P_10">2', 'P_10">1').replaceAll('90010112349', '85010112343');
  const statuses = [];
  for (const xml of [first('414.00'), first('9.00'), first('10.00'), first('11.00').replace('P_10">1', 'P_10">2')])
    statuses.push(statusIn(await askReceipt(await send(xml))));
  expect(statuses).toEqual([414, 301, 411, 301]);
});

test('troubles of the first try are over at the second', async () => {
  const before = (await held()).length;
  expect(await send(declaration('1.00'))).toBeUndefined();
  expect(await send(declaration('1.10'))).toBeUndefined();
  expect((await held()).length).toBe(before);
  expect(await send(declaration('1.00'))).toBeDefined();
  expect(await send(declaration('1.10'))).toBeDefined();

  const refId = await send(declaration('1.01'));
  expect(await askReceipt(refId)).not.toContain('status');
  expect(statusIn(await askReceipt(refId))).toBe(200);
});

test('a message that comes again gets its first answer, also after a restart', async () => {
  const before = (await held()).length;
  const repeat = (income: string, id: string) =>
    ask(
      'sendUnsignDocument',
      `<ns1:document>${Buffer.from(declaration(income)).toString('base64')}</ns1:document>`,
      undefined,
      id,
    );
  const first = await repeat('8.00', 'a');
  server = start();
  expect(await repeat('8.00', 'a')).toBe(first);
  expect(await repeat('8.00', 'b')).not.toBe(first);
  expect(await held()).toHaveLength(before + 2);
  expect([await repeat('1.00', 'c'), await repeat('1.00', 'c')].map(statusIn)).toEqual([100, 100]);
});

test('a lost answer leaves the declaration delivered', async () => {
  const before = (await held()).length;
  await server.request('/_failures', {
    method: 'PUT',
    body: JSON.stringify([{ path: '/online/proxy.php', connection: 'lost', times: 1 }]),
  });
  expect(await send(declaration('7.00'))).toBeUndefined();
  expect((await held()).slice(before)).toMatchObject([{ status: 301, requests: 0 }]);
});

test('what cannot be kept is refused, and a damaged file keeps nobody from filing', async () => {
  const told = vi.spyOn(console, 'error').mockReturnValue();
  const folder = join(dataDir, 'gateway');
  const refId = await send(declaration('6.00'));
  renameSync(folder, `${folder}-away`);
  const answer = await ask(
    'sendUnsignDocument',
    `<ns1:document>${Buffer.from(declaration('6.01')).toString('base64')}</ns1:document>`,
  );
  expect([statusIn(answer), answer.includes('refId')]).toEqual([101, false]);
  renameSync(`${folder}-away`, folder);

  const before = (await held()).length;
  // A kill in the middle of the writing left these.
  writeFileSync(join(folder, `${refId}.json`), '');
  writeFileSync(join(folder, `${refId}.json.unfinished`), '{');
  server = start();
  expect(told.mock.calls.flat().join()).toContain(`${refId}.json.damaged`);
  expect(statusIn(await askReceipt(refId))).toBe(300);
  expect(statusIn(await askReceipt(await send(declaration('6.02'))))).toBe(301);
  expect(await held()).toHaveLength(before);
  expect(readdirSync(folder).filter((name) => name.endsWith('.unfinished'))).toEqual([]);
  told.mockRestore();
});

const OLD_STRUCTURE = declaration('3.00').replace('P_145>300', 'P_9>300');

test.each([
  ['accepted', { refusal: null, document: OLD_STRUCTURE }, 302],
  ['refused', { refusal: { status: 401 }, document: declaration('3.00') }, 401],
])('what was %s under earlier rules stays so', async (_, verdict, status) => {
  const refId = `00000099${randomUUID().replaceAll('-', '').slice(8)}`;
  const delivery = { refId, message: refId, test: false, signed: false, genuine: false, requests: 1, ...verdict };
  writeFileSync(join(dataDir, 'gateway', `${refId}.json`), JSON.stringify(delivery));
  expect(statusIn(await askReceipt(refId))).toBe(status);
});

test('what is no message is told so, and a reference names no file', async () => {
  for (const body of ['', '<a/>', 'x'.repeat(100)])
    expect(statusIn(await (await server.request('/gateway', { method: 'POST', body })).text())).toBe(100);
  expect(statusIn(await ask('sendUnsignDocument', ''))).toBe(100);
  expect(statusIn(await askReceipt('../../package'))).toBe(300);
});
