import { expect, onTestFinished, test, vi } from 'vitest';
import { registerDataTypes } from '#app/dataTypes';
import { DBProfile } from '#data/DBProfile';
import { Dialogs } from '#ui/Dialogs';
import { RecordTree } from '#util/RecordTree';
import { openDrive } from './testing';

test('what others have stored damaged is passed over, and own profiles stand first', async () => {
  registerDataTypes();
  onTestFinished(() => {
    for (const name of Object.keys(RecordTree.DATA_TYPES)) delete RecordTree.DATA_TYPES[name];
  });
  const notify = vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  const shares = (owner: string, id: string) => [
    { '@type': 'com.kavel.drive.model.DBItemShare', id: `owner-${id}`, type: 'owner', user_mail: owner },
    { '@type': 'com.kavel.drive.model.DBItemShare', id: `share-${id}`, type: 'user', user_mail: 'szef@a.pl' },
  ];
  const profile = (id: string, title: unknown, owner: string, type = DBProfile.TYPE) => ({
    ...{ '@type': type, id, title, version: 1, shares: shares(owner, id) },
  });
  const { service } = openDrive({
    '/api/profiles/list/': {
      result: [
        profile('1', { a: 1 }, 'zly@a.pl'),
        profile('2', 'Anna', 'anna@a.pl'),
        profile('3', 'Zakład', 'szef@a.pl'),
        profile('4', 'Lista', 'zly@a.pl', 'mx.collections.ArrayCollection'),
      ],
    },
  });
  await service.readProfiles();
  expect(service.dbProfiles.source.map(({ temp_fullTitle }) => temp_fullTitle)).toEqual(['Zakład', 'Anna (anna@a.pl)']);
  expect(notify).toHaveBeenCalledTimes(1);
});
