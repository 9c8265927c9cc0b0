import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { writeNote } from '#data/DriveNote';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { LocalDataService } from '#data/LocalDataService';
import { ports as dataPorts } from '#data/ports';
import { UserManager } from '#data/UserManager';
import { FormSaveOperation } from '#documents/FormSaveOperation';
import { documentOf, openDevice } from '#documents/testing';
import { FormFieldDef } from '#fields/FormFieldDef';
import { FaultVO } from '#lib/FaultVO';
import { LogUtil } from '#log/LogUtil';
import type { DBForm } from '#model/DBForm';
import { DBFormData } from '#model/DBFormData';
import { DBHelpers } from '#model/DBHelpers';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { LoadFormDefinitionOperation } from '#model/LoadFormDefinitionOperation';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { addProfile } from '#testing/addProfile';
import { endWindow } from '#testing/endWindow';
import { Dialogs } from '#ui/Dialogs';
import { EdeklaracjeService } from './EdeklaracjeService';
import { storeFiled } from './makeWay';
import { OpenDeliveries } from './OpenDeliveries';
import { clearTimer } from './pollTimer';
import { addDelivery, forgetFiled, settleDeliveries } from './settleDeliveries';

const SECRETS = /90010112349|Kowalska|1990-01-01|73125|anna|PFBFU0VM/i;

let service: LocalDataService;
let form: DBForm;

beforeEach(() => {
  // Only the gateway is asked for anything.
  vi.spyOn(LoadCollectionOperation.prototype, 'asyncExecute').mockResolvedValue(undefined as never);
  service = openDevice();
  form = Object.assign(documentOf(), { generatedEdekXML: '<Deklaracja></Deklaracja>' });
  service.addUpdateObject(DataService.TABLE_FORMS, form, { profileId: addProfile(service, 'Anna').id });
  onTestFinished(clearTimer);
});

async function send(answer: () => Promise<Response>): Promise<boolean> {
  vi.spyOn(window, 'fetch').mockImplementation(answer);
  const settings = Object.assign(new EdeklaracjeSettings(form), {
    PESEL: '90010112349',
    pierwszeImie: 'Anna',
    nazwisko: 'Kowalska',
    dataUrodzenia: '1990-01-01',
    kwotaPoprzedniRok: 73125,
    mail: 'anna@example.com',
  });
  return !(await EdeklaracjeService.exchange(settings));
}

const accepted = async () => new Response('<ns:refId>a1</ns:refId><ns:status>301</ns:status>');

/** The references that a new start would find with the form. */
const references = async () => {
  const { edeklaracjeHistory }: DBForm = await service.loadObjectById(DataService.TABLE_FORMS, form.id);
  return edeklaracjeHistory?.map(({ id }) => id) ?? [];
};

test('a reference is kept although another window has stored the form meanwhile', async () => {
  // Each save counts: this copy is older than the stored one.
  service.addUpdateObject(DataService.TABLE_FORMS, form);
  form.version = 1;
  expect(await send(accepted)).toBe(true);
  expect(await references()).toEqual(['a1']);
  expect(OpenDeliveries.all()).toEqual([]);
});

test('a correction leaves the difference from what another window has filed since its summary', async () => {
  Object.assign(form.extraData!.podatnikDane, { PESEL: '90010112349' });
  const other = DBHelpers.duplicateDBForm(form);
  Object.assign(other.extraData!, { doZaplaty: 253 });
  addDelivery(other, Object.assign(new EdeklaracjeHistoryRecord(), { dateSend: new Date() }), 'a0');
  service.dbFormularze.addItem(other);
  Object.assign(form.extraData!, { CelZlozenia: 2, balanceBefore: 1512, nadplata: 747 });
  DBHelpers.updateDBFormMetaHeader(form);
  expect(await send(accepted)).toBe(true);
  expect(form.extraData!.difference()).toBe(1000);
});

test('a document that nobody has stored yet is stored before its declaration leaves', async () => {
  service.deleteObject(DataService.TABLE_FORMS, form, { permanent: true });
  // The mail that follows is answered, too: it would be tried again in the next test.
  const answer = vi.fn(accepted).mockImplementationOnce(async () => {
    expect(await references()).toEqual([]);
    return accepted();
  });
  expect(await send(answer)).toBe(true);
  expect(await references()).toEqual(['a1']);
});

test('a reference outlives a full storage', async () => {
  const { setItem } = Storage.prototype;
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    if (key.startsWith('table.forms')) throw new DOMException('full', 'QuotaExceededError');
    setItem.call(this, key, value);
  });
  expect(await send(accepted)).toBe(true);
  expect(await references()).toEqual([]);
  // After a new start the document looks as if it had never been sent.
  form = await service.loadObjectById(DataService.TABLE_FORMS, form.id);
  form.generatedEdekXML = '<Deklaracja>2</Deklaracja>';
  const again = vi.fn(accepted);
  expect(await send(again)).toBe(false);
  expect(again).not.toHaveBeenCalled();
  full.mockRestore();
  await settleDeliveries();
  expect(await references()).toEqual(['a1']);
  expect(OpenDeliveries.all()).toEqual([]);
});

test('after a crash what was filed is not offered for editing, and what another window had changed in it is', async () => {
  const delivery = OpenDeliveries.open(form, { test: false, message: 'm', digest: 'd' });
  OpenDeliveries.keep({ ...delivery, refId: 'a1' });
  DBHelpers.saveTempEditForm(form);
  endWindow('a-1');
  const changed: DBForm = await service.loadObjectById(DataService.TABLE_FORMS, form.id);
  changed.forms[0].setValue('p1', 'typed');
  DBHelpers.saveTempEditForm(changed);
  endWindow('b-1');
  await forgetFiled();
  expect(DBHelpers.listTempEditForms().map(({ window }) => window)).toEqual(['b-1']);
});

test.each([
  ['says so', '2', async () => {}],
  ['is kept although its form cannot be loaded', '1', () => Promise.reject(new FaultVO(503))],
])('what another person saves while a declaration leaves is a correction, which %s', async (_, purpose, load) => {
  vi.spyOn(LoadFormDefinitionOperation.prototype, 'execute').mockImplementation(async function (
    this: LoadFormDefinitionOperation,
  ) {
    this.formDef.formData = new DBFormData();
    this.formDef.formData.addField(Object.assign(new FormFieldDef(), { id: 'p6', edek_value: 'CelZlozenia' }));
    await load().then(() => this.applyResult(this.formDef), this.applyFault);
  });
  const filed = documentOf('NIP7');
  Object.assign(filed.forms[0], { p6: '1', p26: 20000 });
  const { profile_id } = form;
  await service.addUpdateObject(DataService.TABLE_FORMS, filed, { profileId: profile_id });
  const changed: DBForm = await service.loadObjectById(DataService.TABLE_FORMS, filed.id);
  changed.forms[0].setValue('p26', 30000);
  await service.addUpdateObject(DataService.TABLE_FORMS, changed);
  addDelivery(filed, new EdeklaracjeHistoryRecord(), 'a1');
  await storeFiled({ form: Object.assign(filed, { profile_id }), signMethod: 0 }, changed, 'a1');
  const stored = (await service.getCollection(DataService.TABLE_FORMS)).source as DBForm[];
  const told = stored.map(({ forms: [fields], title }) => [
    fields.getValue('p26'),
    fields.getValue('p6', false),
    title!.includes('[korekta'),
  ]);
  expect(told).toContainEqual([20000, '1', false]);
  expect(told).toContainEqual([30000, purpose, purpose === '2']);
});

test('what is saved again before a filed declaration can be stored stays, too', async () => {
  const { profile_id } = form;
  const filed = documentOf();
  await service.addUpdateObject(DataService.TABLE_FORMS, filed, { profileId: profile_id });
  addDelivery(filed, new EdeklaracjeHistoryRecord(), 'a1');
  const store = vi.spyOn(FormSaveOperation.prototype, 'asyncExecute').mockRejectedValueOnce(new FaultVO(409));
  const attempts = ['once', 'again'].map((typed) => async () => {
    const changed: DBForm = await service.loadObjectById(DataService.TABLE_FORMS, filed.id);
    changed.forms[0].setValue('p1', typed);
    await service.addUpdateObject(DataService.TABLE_FORMS, changed);
    // A drive that people share lets whoever names the last version replace it.
    await storeFiled({ form: Object.assign(filed, { profile_id, _origin: changed._origin }), signMethod: 0 }, changed, 'a1');
  });
  await expect(attempts[0]()).rejects.toMatchObject({ status: 409 });
  await attempts[1]();
  expect(store).toHaveBeenCalledTimes(2);
  const stored = (await service.getCollection(DataService.TABLE_FORMS)).source as DBForm[];
  expect(stored.map(({ forms: [fields] }) => fields.getValue('p1', false))).toContain('again');
});

test('a start settles only what no window is sending, and waits until documents can be read', async () => {
  const delivery = OpenDeliveries.open(form, { test: false, message: 'm', digest: 'd' });
  await navigator.locks.request(`send.${form.id}`, settleDeliveries);
  expect(OpenDeliveries.all()).toEqual([delivery]);
  expect(Dialogs.alert).not.toHaveBeenCalled();

  OpenDeliveries.keep({ ...delivery, refId: 'a1' });
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(dataPorts, 'documentTypes').mockRejectedValueOnce(new FaultVO(503));
  await settleDeliveries();
  expect(await references()).toEqual([]);
  await settleDeliveries();
  expect(await references()).toEqual(['a1']);
});

test.each([
  ['where nothing is kept in the browser', null, true],
  ['where its owner is not logged in yet', 'ala@example.pl', false],
  ['where its owner has just logged in', 'ala@example.pl', false, 'ala@example.pl'],
  ['where nobody was logged in', null, false],
])('%s, what was sent waits for its document, which the drive brings', async (_where, account, isInMemory, here = '') => {
  KavelDriveStatus.account = account;
  vi.spyOn(KavelDriveSettings, 'account', 'get').mockReturnValue(here || null);
  vi.spyOn(UserManager, 'i', 'get').mockReturnValue({ isAuthenticated: Boolean(here) } as UserManager);
  const delivery = OpenDeliveries.open(form, { test: false, message: 'm', digest: 'd' });
  OpenDeliveries.keep({ ...delivery, refId: 'a1' });
  const load = vi.spyOn(service, 'loadObjectById').mockRejectedValue(new FaultVO(404));
  LocalDataService._useMemCache = isInMemory;
  onTestFinished(() => {
    LocalDataService._useMemCache = KavelDriveStatus.account = null;
  });
  await settleDeliveries();
  load.mockRestore();
  await settleDeliveries();
  expect(await references()).toEqual(['a1']);
});

test('of a sending without an answer its owner is told alone, once he is there, in whatever profile the document is by then', async () => {
  OpenDeliveries.open(form, { test: false, message: 'm', digest: 'd' });
  await service.moveObject(DataService.TABLE_FORMS, form, { profileId: addProfile(service, 'Ala').id });
  writeNote(form.id, { account: 'ala@example.pl', date: 1, changes: 0, copies: {} }, false);
  const here = vi.spyOn(KavelDriveSettings, 'account', 'get').mockReturnValue('ewa@example.pl');
  await settleDeliveries();
  expect(Dialogs.alert).not.toHaveBeenCalled();
  here.mockReturnValue('ala@example.pl');
  await settleDeliveries();
  expect(Dialogs.alert).toHaveBeenCalledOnce();
});

test('of a sending without an answer is told once, also when its document is gone from the drive that people share', async () => {
  const drive = new LocalDataService();
  DataService.addService(drive, DataService.DB_DRIVE);
  onTestFinished(() => DataService.removeService(DataService.DB_DRIVE));
  addProfile(drive, 'Anna');
  const delivery = OpenDeliveries.open(form, { test: false, message: 'm', digest: 'd' });
  OpenDeliveries.keep({ ...delivery, service: DataService.DB_DRIVE });
  const load = vi.spyOn(drive, 'loadObjectById').mockRejectedValue(new FaultVO(404));
  vi.mocked(Dialogs.alert).mockResolvedValue();
  await settleDeliveries();
  expect(Dialogs.alert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('deklaracji z dnia 20'), expect.anything());
  await settleDeliveries();
  expect(load).toHaveBeenCalledOnce();
});

test('a declaration that was refused goes out anew; the same one from two devices is one message, whoever signs it', async () => {
  const messages: string[] = [];
  const answer = async () => new Response('<ns:status>100</ns:status>');
  const note = () => messages.push(/urn:uuid:([\w-]+)/.exec(String(vi.mocked(fetch).mock.lastCall![1]!.body))![1]);
  for (const device of [1, 2]) {
    if (device === 2) {
      localStorage.clear();
      SettingsModel.memoryProperites.clear();
    }
    for (let press = 0; press < 2; press++) {
      form.generatedEdekXML = `<Deklaracja><ds:Signature Id="${device}">${press}</ds:Signature></Deklaracja>`;
      await send(answer);
      note();
    }
  }
  expect(messages[0]).not.toBe(messages[1]);
  expect(messages.slice(2)).toEqual(messages.slice(0, 2));
});

test('without a connection a declaration counts as not sent, and can be sent without a question', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(await send(() => Promise.reject(new TypeError('Failed to fetch')))).toBe(false);
  expect(OpenDeliveries.all()).toEqual([]);
  expect(Dialogs.alert).not.toHaveBeenCalled();
});

test.each([
  ['an accepted', accepted],
  ['a refused', async () => new Response('PESEL 90010112349', { status: 400 })],
  ['an unanswered', () => Promise.reject(new TypeError('Failed to fetch'))],
])('%s delivery leaves nothing of the person in the log', async (_name, answer) => {
  const lines: string[] = [];
  for (const level of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation((...args) => void lines.push(LogUtil.parseArgs(args)));
  }
  await send(answer);
  expect(lines.join('\n')).toContain('/online/proxy.php');
  expect(lines.join('\n')).not.toMatch(SECRETS);
  expect(Dialogs.alert).toHaveBeenCalledTimes(Number(_name === 'an unanswered'));
});
