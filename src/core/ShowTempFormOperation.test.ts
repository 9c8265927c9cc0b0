import { beforeEach, expect, test, vi } from 'vitest';
import { AppController } from '#actions/AppController';
import { DataService } from '#data/DataService';
import { LocalDataService } from '#data/LocalDataService';
import { Origin } from '#data/Origin';
import { StoredValue } from '#data/StoredValue';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { AppRouter } from '#routing/AppRouter';
import { Dialogs } from '#ui/Dialogs';
import { releaseDocument } from '#util/openDocuments';
import { ShowTempFormOperation } from './ShowTempFormOperation';

const delivery = Object.assign(new EdeklaracjeHistoryRecord(), { id: 'a1', status: 301 });
const form = Object.assign(new DBForm(), { id: 'id7', title: 'PIT-37' });

beforeEach(() => {
  Object.assign(form, { id: 'id7', version: 2 });
  releaseDocument('id7');
  vi.spyOn(DBHelpers, 'readTempEditForm').mockReturnValue(form);
  vi.spyOn(DBHelpers, 'clearTempEditForm').mockImplementation(() => {});
  vi.spyOn(AppController, 'handleAction').mockImplementation(() => {});
});

test.each([
  ['opens the document', 'ok', 1, 0],
  ['removes the copy', 'no', 0, 1],
  ['keeps it for another time when the question is closed', null, 0, 0],
  ['keeps it for whoever has no time now', 'third', 0, 0],
] as const)('the copy of unsaved work: the answer %s', async (_name, answer, opened, removed) => {
  const confirm = vi.spyOn(Dialogs, 'multipleChoice').mockResolvedValue(answer);
  await new ShowTempFormOperation(form.id).asyncExecute();
  expect(confirm.mock.lastCall![0]).toContain("przeglądarki znajduje się niezapisany dokument 'PIT-37'");
  expect(AppController.handleAction).toHaveBeenCalledTimes(opened);
  expect(DBHelpers.clearTempEditForm).toHaveBeenCalledTimes(removed);
});

test('nothing is asked about the document that is open in the editor', async () => {
  const confirm = vi.spyOn(Dialogs, 'multipleChoice').mockReturnValue(new Promise(() => {}));
  AppRouter.currentFullRoute = 'editor?formDefId=1&dbFormId=id7&viewType=1';
  await new ShowTempFormOperation(form.id).asyncExecute();
  AppRouter.currentFullRoute = null;
  expect(confirm).not.toHaveBeenCalled();
});

test('a document that is open in another window is not offered; the one that is offered here is not offered there', async () => {
  const confirm = vi.spyOn(Dialogs, 'multipleChoice').mockReturnValue(new Promise(() => {}));
  const ask = () => new ShowTempFormOperation(form.id).asyncExecute();
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(AbortSignal.abort());
  await navigator.locks.request('document.id7', { mode: 'shared' }, ask);
  expect(confirm).not.toHaveBeenCalled();
  void ask();
  await expect.poll(() => confirm.mock.calls.length).toBe(1);
  await navigator.locks.request('document.id7', { ifAvailable: true }, (lock) => expect(lock).toBeNull());
});

test.each([
  ['goes on with the document from which it comes', {}, {}, 'copy'],
  ['is a document of its own where another one is stored by now', {}, { title: 'PIT-37 Anny' }, 'new document'],
  ['gives way to the stored one that has been filed since', {}, { edeklaracjeHistory: [delivery] }, 'stored'],
])('the copy of unsaved work %s', async (_name, before, since, opened) => {
  const state = (members: object) => Object.assign(new DBForm(), { id: 'id7', title: 'PIT-37', ...members });
  const originOf = (members: object) => new Origin(StoredValue.write(state(members)));
  form._origin = Origin.noted(originOf(before).digest);
  const stored = Object.assign(state(since), { _origin: originOf(since) });
  const service = new LocalDataService();
  vi.spyOn(service, 'loadObjectById').mockResolvedValue(stored);
  vi.spyOn(DataService, 'currentService', 'get').mockReturnValue(service);
  const confirm = vi.spyOn(Dialogs, 'multipleChoice').mockResolvedValue(null);
  await new ShowTempFormOperation(form.id).asyncExecute();
  expect(confirm).toHaveBeenCalledTimes(opened === 'stored' ? 0 : 1);

  await new ShowTempFormOperation(form.id, false).asyncExecute();
  const [{ form: target }] = vi.mocked(AppController.handleAction).mock.lastCall! as any;
  expect(target === stored ? 'stored' : target.id === 'id7' ? 'copy' : 'new document').toBe(opened);
});
