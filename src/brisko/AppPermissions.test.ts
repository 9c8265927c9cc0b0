import { expect, onTestFinished, test, vi } from 'vitest';
import { FluxDispatcher } from '#actions/FluxDispatcher';
import { FormEditActionVO } from '#actions/vo/FormEditActionVO';
import { DataService } from '#data/DataService';
import { DBProfile } from '#data/DBProfile';
import { DBUser } from '#data/DBUser';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { Dialogs } from '#ui/Dialogs';
import { AppPermissions } from './AppPermissions';

const { PERMISSION_ALL, PERMISSION_READ, PERMISSION_UPDATE } = DrivePermissionsConfig;
const { DB_DRIVE, DB_LOCAL } = DataService;

test.each([
  ['reads a profile of the drive', DB_DRIVE, PERMISSION_READ, false],
  ['edits a profile of the drive', DB_DRIVE, PERMISSION_UPDATE, true],
  ['manages a profile of the drive', DB_DRIVE, PERMISSION_ALL, true],
  ['works on this device', DB_LOCAL, PERMISSION_READ, true],
])('whoever %s may change its documents, or is told that he may not', (_who, service, permissions, allowed) => {
  onTestFinished(() => {
    Object.assign(AppPermissions, { profile: null, user: null });
    delete AppPermissions.CONTROLLED_ACTIONS[type];
  });
  vi.spyOn(DataService, 'CURRENT_SERVICE_TYPE', 'get').mockReturnValue(service);
  const alert = vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  const type = FluxDispatcher.getActionId(FormEditActionVO);
  AppPermissions.registerActions([type]);
  Object.assign(AppPermissions, { profile: Object.assign(new DBProfile(), { permissions }), user: new DBUser() });
  const run = vi.fn();
  const dispatcher = new FluxDispatcher(AppPermissions.checkIsAllowedAction);
  dispatcher.registerActionCallback(FormEditActionVO, run);
  dispatcher.handleAction(new FormEditActionVO());
  expect([run.mock.calls.length, alert.mock.calls.length]).toEqual(allowed ? [1, 0] : [0, 1]);
});

test('an accountant runs an organisation, works for it or has none', () => {
  onTestFinished(() => void (AppPermissions.user = null));
  const isAccountant = (role: DBUser['member_role_in_organization']) => {
    AppPermissions.user = Object.assign(new DBUser(), { member_role_in_organization: role });
    return AppPermissions.isAccountant();
  };
  expect((['owner', 'operator', null, 'customer', undefined] as const).map(isAccountant)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});
