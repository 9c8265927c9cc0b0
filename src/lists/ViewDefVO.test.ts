import { expect, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { openDevice } from '#documents/testing';
import { DBForm } from '#model/DBForm';
import { ZelvoDataViewDefVO } from './ZelvoDataViewDefVO';

test('the declarations are those of the current profile, known by their headers; only the last request answers', () => {
  const service = openDevice();
  const [jan, anna] = ['Jan', 'Anna'].map((title) => service.createProfile(title, 2023));
  for (const { id, title } of [jan, anna]) {
    service.addUpdateObject(DataService.TABLE_FORMS, Object.assign(new DBForm(), { title }), id);
  }
  const view = new ZelvoDataViewDefVO();
  const list = () => {
    let titles: unknown;
    view.load(({ source }) => (titles = source.map(({ title, isHeaderOnly }) => [title, isHeaderOnly])));
    return titles;
  };
  expect(list()).toEqual([]);
  service.currentProfile = anna;
  expect(list()).toEqual([['Anna', true]]);

  const answers: ((items: SimpleCollection) => void)[] = [];
  vi.spyOn(service, 'getCollection').mockImplementation((_table, onResult) => void answers.push(onResult!));
  const onResult = vi.fn();
  view.load(onResult);
  view.load(onResult);
  for (const answer of answers) answer(new SimpleCollection());
  expect(onResult).toHaveBeenCalledOnce();
});
