import { expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { AppRouter } from '#routing/AppRouter';
import { Dialogs } from '#ui/Dialogs';
import { documentActions } from './documentActions';
import { FormEdeklOperation } from './FormEdeklOperation';
import { FormSaveOperation } from './FormSaveOperation';
import { moveWithCopy } from './moveWithCopy';
import { documentOf, openDevice } from './testing';

/** A stored document that was opened in the editor, where somebody has typed another number. */
async function edit() {
  const service = openDevice();
  const listed = documentOf('NIP7');
  await new FormSaveOperation(listed, { showMessage: false }).asyncExecute();
  const edited: DBForm = await service.loadObjectById(DataService.TABLE_FORMS, listed.id);
  edited.forms[0].setValue('p1', 2);
  edited.unsaved = true;
  return { edited, listed, service, send: vi.spyOn(FormActions, 'edeklSend').mockReturnValue() };
}

test('who has left the editor sends from the list what he has typed there', async () => {
  const { edited, listed, send, service } = await edit();
  DBHelpers.saveTempEditForm(edited);
  await new FormEdeklOperation(listed).asyncExecute();
  expect(send.mock.lastCall![0].forms[0].getValue('p1')).toBe(2);
  expect(service.dbFormularze.source).toHaveLength(1);
});

test('who has left the editor finds in a preview and in a copy what he has typed there', async () => {
  const { edited, listed } = await edit();
  DBHelpers.saveTempEditForm(edited);
  const preview = vi.spyOn(FormActions, 'preview').mockReturnValue();
  const push = vi.spyOn(AppRouter, 'routerPush').mockReturnValue();
  await documentActions[ActionsTypes.FORM_PREVIEW].run!(listed, ActionsTypes.FORM_PREVIEW, false);
  await documentActions[ActionsTypes.FORM_COPY_CORRECT].run!(listed, ActionsTypes.FORM_COPY_CORRECT, false);
  const copy = DBHelpers.readTempEditForm(push.mock.lastCall![0]!.split('=')[1]);
  expect([preview.mock.lastCall![0], copy].map((form) => form!.forms[0].getValue('p1'))).toEqual([2, 2]);
});

test('what was typed in a document goes along when it gets another name or another profile', async () => {
  const { edited, listed, send, service } = await edit();
  DBHelpers.saveTempEditForm(edited);
  await moveWithCopy(listed, { title: 'Mój NIP-7' });
  await moveWithCopy(listed, { profileId: (await service.createProfile('Firma')).id });
  await new FormEdeklOperation(listed).asyncExecute();
  const { forms, title } = send.mock.lastCall![0];
  expect([forms[0].getValue('p1'), title]).toEqual([2, 'Mój NIP-7']);
  expect((await service.getCollection(DataService.TABLE_FORMS)).source).toHaveLength(1);
});

test('who hears only when he sends it that another window has done so sends no second declaration with the same press', async () => {
  const { edited, listed, send, service } = await edit();
  listed.edeklaracjeHistory = [Object.assign(new EdeklaracjeHistoryRecord(), { id: 'a1' })];
  Object.assign(listed.meta_header, { edekl: { id: 'a1', status: 301 }, noneditable: true });
  listed.unsaved = true;
  await new FormSaveOperation(listed, { showMessage: false }).asyncExecute();

  await expect(new FormEdeklOperation(edited, true).asyncExecute()).rejects.toMatchObject({ status: FaultVO.STATUS_CANCELLED });
  expect(vi.mocked(Dialogs.showNotify).mock.calls.join()).toContain('już wysłana do urzędu, bez Twoich zmian');
  expect(send).not.toHaveBeenCalled();
  expect(service.dbFormularze.source).toHaveLength(2);
});
