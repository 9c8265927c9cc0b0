import { expect, test } from 'vitest';
import { DataService } from '#data/DataService';
import { openDevice } from '#documents/testing';
import { DBForm } from '#model/DBForm';
import { addProfile } from '#testing/addProfile';
import { ZelvoDataViewDefVO } from './ZelvoDataViewDefVO';

test('the declarations are those of the current profile, known by their headers; only the last request answers', async () => {
  const service = openDevice();
  const [jan, anna] = ['Jan', 'Anna'].map((title) => addProfile(service, title));
  for (const { id, title } of [jan, anna]) {
    service.addUpdateObject(DataService.TABLE_FORMS, Object.assign(new DBForm(), { title }), { profileId: id });
  }
  const view = new ZelvoDataViewDefVO();
  const list = async () => (await view.load())?.source.map(({ title, isHeaderOnly }) => [title, isHeaderOnly]);
  expect(await list()).toEqual([]);
  service.currentProfile = anna;
  expect(await Promise.all([list(), list()])).toEqual([undefined, [['Anna', true]]]);
});
