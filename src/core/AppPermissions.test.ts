import { expect, onTestFinished, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { DBProfile } from '#data/DBProfile';
import { DBUser } from '#data/DBUser';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { Dialogs } from '#ui/Dialogs';
import { AppPermissions } from './AppPermissions';

const { PERMISSION_READ, PERMISSION_SHARE, PERMISSION_UPDATE } = DrivePermissionsConfig;

test('a controlled action needs its permission on a profile of the drive', () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  const service = DataService.CURRENT_SERVICE_TYPE;
  onTestFinished(() => {
    DataService.CURRENT_SERVICE_TYPE = service;
    AppPermissions.profile = AppPermissions.user = null;
    delete AppPermissions.CONTROLLED_ACTIONS.formSave;
  });
  const profile = (AppPermissions.profile = Object.assign(new DBProfile(), { permissions: PERMISSION_READ }));
  AppPermissions.user = new DBUser();
  AppPermissions.registerActions(['formSave']);

  DataService.CURRENT_SERVICE_TYPE = DataService.DB_LOCAL;
  expect(AppPermissions.checkIsAllowedAction('formSave')).toBe(true);
  DataService.CURRENT_SERVICE_TYPE = DataService.DB_DRIVE;
  expect(AppPermissions.getAllowedActions(['formPrint', 'formSave'])).toEqual(['formPrint']);
  expect(alert).not.toHaveBeenCalled();
  expect(AppPermissions.checkIsAllowedAction('formSave')).toBe(false);
  expect(alert).toHaveBeenCalledOnce();
  for (const permissions of [PERMISSION_UPDATE, PERMISSION_SHARE]) {
    profile.permissions = permissions;
    expect(AppPermissions.isAllowedAction('formSave')).toBe(true);
  }
});
