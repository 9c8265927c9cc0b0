import { beforeEach, expect, test } from 'vitest';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { SimpleCollection } from '#data/SimpleCollection';
import { Config } from '#settings/Config';
import { DriveApi } from './DriveApi';
import { openDrive } from './testing';

const answers: Record<string, unknown> = {};
let asked: ReturnType<typeof openDrive>['asked'];
const created = '2024-01-02T03:04:05.000Z';
const updated = '2024-02-03T04:05:06.000Z';
const metaHeader = '{"filled":true}';

beforeEach(() => {
  asked = openDrive(answers).asked;
  Config.DATABASE_LOCATION_TYPE = 'premium';
  return () => {
    Config.DATABASE_LOCATION_TYPE = 'drive';
  };
});

test('the profiles of the premium server are listed by their headers, the last one first', async () => {
  const header = (id: string) => ({ id, title: `Firma ${id}`, deleted: false, created, metaHeader });
  answers['/api/profile/'] = { items: ['A', 'B', 'C'].map(header) };
  const held = Object.assign(new DBProfile(), { id: 'B' });
  const { source } = await DriveApi.profilesList(new SimpleCollection([held, new DBProfile()]), { loadDeleted: true });
  expect(source.map(({ id }) => id)).toEqual(['C', 'B', 'A']);
  expect(source[1]).toBe(held);
  expect(source[0]).toMatchObject({ title: 'Firma C', isHeaderOnly: true, _serviceType: 'drive', dataDod: new Date(created) });
  expect(source[0].meta_header.filled).toBe(true);
  const request = { headersOnly: true, loadDeleted: true, loadArchived: false, orderBy: 'updated', page: 0, itemsPerPage: 0 };
  expect(asked).toEqual([['/api/profile/', request]]);
});

test('a profile comes with its company, or keeps its dates without one', async () => {
  const profile = Object.assign(new DBProfile(), { id: 'P', customData: { omitCheckNIP: ['1'] } });
  const { dataMod } = profile;
  const answer = { blockIdentifiers: true, data: { profile_type: 1 }, title: 'Firma', metaHeader, personCompany: null };
  answers['/api/profile/P/'] = answer;
  await DriveApi.profilesGet(profile);
  expect(profile).toMatchObject({ title: 'Firma', block_identifiers: true, customData: {}, dataMod });
  expect(profile.isOmittedProfileNIP('1')).toBe(false);

  const personCompany = { data: '{"NIP":"5260001246"}', version: 4, created, updated };
  answers['/api/profile/P/'] = { ...answer, personCompany };
  await DriveApi.profilesGet(profile);
  expect(profile).toMatchObject({ temp_personCompanyNIP: '5260001246', dataMod: new Date(updated) });
  expect(profile.personCompanyProfile!.version).toBe(4);
});

test('a company without a title is saved under that of its profile', async () => {
  const person = Object.assign(new DBPersonCompany(), { id: 'F', NIP: '5260001246' });
  const profile = Object.assign(new DBProfile(), { id: 'P', title: 'Firma', personCompanyProfile: person });
  const listed = new SimpleCollection();
  answers['/api/profile/P/add-or-update'] = ({ params }: any) => {
    const { personCompany } = params;
    return { personCompany: { ...personCompany, version: 1, updated, created } };
  };
  await DriveApi.profilesAdd(profile, listed);
  const { params } = asked[0][1];
  expect(params).toMatchObject({ data: '{}', objectId: 'P', title: 'Firma', personCompany: { objectId: 'F', title: 'Firma' } });
  expect(JSON.parse(params.personCompany.data)).toMatchObject({ uuid: 'F', NIP: '5260001246' });
  expect(profile).toMatchObject({ id: 'P', version: 1, unsaved: false, dataMod: new Date(updated) });
  expect(person).toMatchObject({ id: 'F', title: 'Firma', version: 1 });
  expect(listed.source).toEqual([profile]);
});
