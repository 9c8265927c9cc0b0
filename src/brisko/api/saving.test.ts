import { expect, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { DBForm } from '#model/DBForm';
import { DriveApi } from './DriveApi';
import { openDrive } from './testing';

test('what is typed while the drive saves is still to be saved', async () => {
  const form = Object.assign(new DBForm(), { unsaved: true });
  let isTyping = true;
  openDrive({
    '/api/items/update/': () => {
      if (isTyping) form.unsaved = true;
    },
  });
  await DriveApi.itemsUpdate(form);
  expect(form.unsaved).toBe(true);
  isTyping = false;
  await DriveApi.itemsUpdate(form);
  expect(form.unsaved).toBe(false);
});

test('a first save whose answer was lost is gone on from', async () => {
  const held: Record<string, any> = {};
  const { service } = openDrive({
    '/api/items/add/': ({ data }: any) => {
      if (held[data.uuid]) return new Response('{}', { status: 400 });
      held[data.uuid] = { ...data, version: 1 };
      return new Response('', { status: 502 });
    },
    '/api/items/load/f/': () => ({ result: held.f }),
    '/api/items/update/': ({ data }: any) => {
      if (data.version < held.f.version) return new Response('{}', { status: 409 });
      held.f = { ...data, version: 2 };
      return { result: held.f };
    },
  });
  vi.spyOn(DataService, 'getCollectionClass').mockReturnValue(DBForm);
  const form = Object.assign(new DBForm(), { id: 'f', title: 'PCC-3' });
  const save = () => service.addUpdateObject('forms', form, { profileId: 'p' });
  await expect(save()).rejects.toMatchObject({ status: 502 });
  form.title = 'PCC-3 Ewy';
  await save();
  expect(held.f).toMatchObject({ title: 'PCC-3 Ewy', version: 2 });
});
