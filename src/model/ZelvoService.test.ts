import { strFromU8, unzipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { base64decode, base64encode, bytesToText } from '#util/conversions';
import { MemCache } from '#util/MemCache';
import { DBForm } from './DBForm';
import { FormFields } from './FormFields';
import { FormGetXMLOperation } from './FormGetXMLOperation';
import { ports } from './ports';
import { ZelvoService } from './ZelvoService';

/** What the servers answer, request by request: a fault, or anything else as a result. */
let answers: unknown[] = [];
const requests: { url: string; data: any }[] = [];
const FORM_FILE = '<data><item type="com.kavel.data.DBForm"/></data>';
const form: any = { temp_emailSymbol: 'PIT-37 (30)' };

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  answers = [];
  requests.length = 0;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(BaseService, 'load').mockImplementation(async (url, { data } = {}) => {
    requests.push({ url: url.replace(location.origin, ''), data });
    const answer = answers.shift();
    if (answer instanceof FaultVO) throw answer;
    return answer as any;
  });
  vi.spyOn(FormGetXMLOperation.prototype, 'execute').mockImplementation(async function (this: FormGetXMLOperation) {
    this.applyResult('<data>Łódź</data>');
  });
});

afterEach(() => {
  Config.APP_TYPE = null;
  MemCache.ITEMS.clear();
});

const bytesOf = (text: string) => new TextEncoder().encode(text).buffer;

test('a PDF is asked for with the print settings and served again, as a copy', async () => {
  SettingsModel.setProperty(SettingsModel.TEXT_INPUT_FONT_WEIGHT, 'bold');
  SettingsModel.setProperty(SettingsModel.USER_EMAIL, 'jan@example.pl');
  answers = [bytesOf('<html>Zaloguj się</html>'), bytesOf('%PDF-1.7')];
  await expect(ZelvoService.printPDF('<xml>ż</xml>', { isEdeklaracja: true })).rejects.toBeInstanceOf(FaultVO);
  const pdf = await ZelvoService.printPDF('<xml>ż</xml>', { isEdeklaracja: true });
  const { file, ...fields } = Object.fromEntries(requests[0].data);
  expect(base64decode(file)).toBe('<xml>ż</xml>');
  expect(requests[0].data.getAll('inputType')).toEqual(['b64', 'exml']);
  expect(fields).toMatchObject({ printBold: 'true', printUppercase: 'null', webview: 'online', pustycelstaly: '' });
  expect(fields).not.toHaveProperty('mail');

  structuredClone(pdf, { transfer: [pdf] });
  const again = await ZelvoService.printPDF('<xml>ż</xml>', { isEdeklaracja: true });
  expect(bytesToText(new Uint8Array(again))).toBe('%PDF-1.7');
  expect(requests).toHaveLength(2);
});

test('the user’s address goes along only with consent', () => {
  SettingsModel.setProperty(SettingsModel.USER_EMAIL, 'jan@example.pl');
  vi.spyOn(ports, 'allowsAdvertising').mockReturnValue(true);
  answers = ['<data/>'];
  ZelvoService.zelvoGenerate('<extraData/>');
  expect([...requests[0].data]).toEqual([
    ['xml', '<extraData/>'],
    ['saveForm', '0'],
    ['partner', ''],
    ['oppid', ''],
    ['mail', 'jan@example.pl'],
    ['pustycelstaly', ''],
    ['webview', 'online'],
  ]);
});

test('a computation is served again once it was answered with a form file; a broken answer is asked for again', async () => {
  const bad = ['<html>Zaloguj się</html>', 'Błąd', '<data/>'];
  answers = [...bad, new FaultVO(500), FORM_FILE];
  const given: unknown[] = [];
  for (let call = 0; call < 6; call++) {
    given.push(await ZelvoService.zelvoGenerate('<extraData/>', { saveForm: call > 4 }).catch(({ status }) => status));
  }
  expect(requests).toHaveLength(5);
  expect(given).toEqual([...bad, 500, FORM_FILE, FORM_FILE]);
});

test('only so many answers are kept, the last ones used', async () => {
  const ask = (number: number) => ZelvoService.zelvoGenerate(`<a>${number}</a>`);
  MemCache.setItem('other', 1);
  for (let number = 0; number < 40; number++) {
    answers = [FORM_FILE];
    await ask(number);
    if (number > 0) await ask(0);
  }
  expect(MemCache.ITEMS.size).toBe(21);
  requests.length = 0;
  answers = [FORM_FILE];
  for (const number of [0, 39, 5]) await ask(number);
  expect(requests).toHaveLength(1);
});

test('an e-declaration comes with the settings for its sending, and is kept only without them', async () => {
  answers = [JSON.stringify({ xml: base64encode('<ż/>'), settings: { nazwisko: 'Łoś' } }), '<ż/>', '<x/>'];
  const given: unknown[] = [];
  const document = new DBForm();
  for (const withSettings of [true, true, false, false]) given.push(await ZelvoService.edekGenerate(document, { withSettings }));
  expect(given).toEqual([
    { xml: '<ż/>', settings: { nazwisko: 'Łoś' } },
    { xml: '<ż/>', settings: null },
    { xml: '<x/>', settings: null },
    { xml: '<x/>', settings: null },
  ]);
  expect(requests.map(({ url }) => url)).toEqual(['/print/edekjson', '/print/edekjson', '/print/edekxml']);
  expect(requests[2].data.get('file')).toBe('<data>Łódź</data>');
});

test('an e-declaration that is to be sent says what was typed while it was being made', async () => {
  const document = Object.assign(new DBForm(), { forms: [new FormFields('NIP7')] });
  vi.mocked(BaseService.load).mockImplementationOnce(async () => {
    document.forms[0].setValue('p1', 2);
    return '{"xml":""}' as never;
  });
  answers = [JSON.stringify({ xml: base64encode('<new/>') })];
  expect(await ZelvoService.edekGenerate(document, { withSettings: true })).toMatchObject({ xml: '<new/>' });
});

test('typed values cannot change what is asked of the services', () => {
  ZelvoService.zelvoCheckOPP('1&x=2');
  ZelvoService.sendEdeklWaitMail('7', 'a/../b?@x.pl');
  expect(requests.map(({ url }) => url)).toEqual([
    expect.stringMatching(/^\/zelvo\/checkOPP\?opp=1%26x%3D2&partner=/),
    '/secure/brisko/addedekwait/7/a%2F..%2Fb%3F@x.pl',
  ]);
});

test('a page in place of an imported file is a fault of the line, not of the file', async () => {
  answers = ['<!DOCTYPE html><html><body>Zaloguj się</body></html>', FORM_FILE];
  await expect(ZelvoService.importXML('a.xml', '<a/>')).rejects.toMatchObject({ status: 406 });
  expect(await ZelvoService.importXML('a.xml', '<a/>')).toBe(FORM_FILE);
});

test('without the server the device draws the organisations, not more than are asked for', async () => {
  const list = ['1', '2', '3'].map((id) => ({ id }));
  vi.spyOn(ZelvoCollections, 'instance', 'get').mockReturnValue({ defOPP: list } as never);
  answers = [new FaultVO(503)];
  const drawn = await ZelvoService.zelvoRandomOPP(2);
  expect(drawn).toHaveLength(2);
  expect(['1', '2', '3']).toEqual(expect.arrayContaining(drawn));
});

test.each(['pdf', 'xml'] as const)('a form is mailed as %s with what the mail service needs', async (kind) => {
  const mail = { form, mail: 'jan@example.pl', receiverMail: 'ola@example.pl', body: '<b>Proszę</b><script>x</script>' };
  answers = kind === 'pdf' ? [bytesOf('%PDF-'), 'OK'] : ['OK'];
  await ZelvoService.utilsSendMail(mail, kind);
  const { url, data } = requests.at(-1)!;
  expect(url).toBe(`/secure/brisko/mail_file/${kind === 'pdf' ? 28 : 45}`);
  const files = unzipSync(data);
  expect(Object.keys(files)).toEqual([`PIT-37 (30).${kind === 'pdf' ? 'pdf' : 'zelvo'}`, '_json.data']);
  expect(JSON.parse(strFromU8(files['_json.data']))).toEqual({
    sender: 'jan@example.pl',
    mail: 'ola@example.pl',
    appName: Config.APP_NAME,
    ext: 'zip',
    title: 'PIT-37 (30)',
    body: 'Proszę',
  });
});

test.each([
  ['the PDF', [new FaultVO(500, 'x')], 'x'],
  ['the mail service', [bytesOf('%PDF-'), 'Brak adresu'], 'Brak adresu'],
])('a failure of %s reaches whoever waits for the mail', async (_what, given, message) => {
  answers = given;
  await expect(ZelvoService.utilsSendMail({ form, mail: '', receiverMail: '', body: '' })).rejects.toMatchObject({ message });
});

test('data of the portal come from the relays in turn; refusals for good are kept, others are asked about again', async () => {
  const line = (message: object) => `czekaj\r\n${JSON.stringify(message)}\n`;
  const refusal = (status: number) => line({ type: 'err', fault: { status } });
  answers = [refusal(1), 'nic', refusal(2)];
  const given: unknown[] = [];
  const ask = async (input: string) => given.push(await ZelvoService.pfrLoad(input).catch(({ status }) => status));
  for (let call = 0; call < 4; call++) await ask('a');
  answers = [line({ type: 'cmd', name: 'loadDataResponse', args: [{ Rok: 2023 }] })];
  for (const _ of 'ab') await ask('b');
  expect(given).toEqual([1, 100, 2, 2, { Rok: 2023 }, { Rok: 2023 }]);
  expect(new Set(requests.map(({ url }) => url)).size).toBe(2);
  expect(requests).toHaveLength(4);
});
