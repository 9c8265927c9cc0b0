import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { DataService } from '#data/DataService';
import { DBObject } from '#data/DBObject';
import { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { UserManager } from '#data/UserManager';
import { Config } from '#settings/Config';
import { MenuItemVO } from '#ui/MenuItemVO';
import { Actions } from './Actions';

const titles = (entries: MenuItemVO[]) => entries.map(({ title }) => title);
const { ITEM_PANEL_FULL, ITEM_REMOVE, ITEM_REMOVE_FOREVER, ITEM_RESTORE, ITEM_SHARE, PROFILE_ADD, PROFILE_ADD_FORM, SEPARATOR } =
  ActionsTypes;

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  Actions.init();
});

afterEach(() => {
  DataService.CURRENT_SERVICE_TYPE = null;
  UserManager.i = null;
});

test('profile actions give their own entries; without a user no profile can be added', () => {
  const actions = [SEPARATOR, PROFILE_ADD_FORM, SEPARATOR, PROFILE_ADD];
  expect(Actions.getAppActions(actions)).toMatchObject([{ title: 'Wypełnij formularz', divider: true }]);
  new DriveManager().user = new DBUser();
  expect(titles(Actions.getAppAddMenu().children!)).toEqual(['Wypełnij formularz', 'Dodaj profil']);
});

test.each([
  ['local', ITEM_SHARE, { permissions: 0 }, true],
  ['drive', ITEM_SHARE, { permissions: 31 }, false],
  ['drive', ITEM_REMOVE, { permissions: 8 }, true],
  ['drive', ITEM_REMOVE, { permissions: 1 }, false],
  ['drive', ITEM_REMOVE, { permissions: 31, deleted: true }, false],
  ['drive', ITEM_PANEL_FULL, { deleted: true }, true],
  ['drive', ITEM_RESTORE, { permissions: 8, deleted: true }, true],
  ['drive', ITEM_RESTORE, { permissions: 8 }, false],
  ['drive', ITEM_REMOVE_FOREVER, { permissions: 8, deleted: true }, true],
])('on the %s service %s of %o is allowed: %s', (service, type, members, allowed) => {
  DataService.CURRENT_SERVICE_TYPE = service;
  const item = Object.assign(new DBObject(), members);
  expect(Actions.isAllowedItemAction(new DBUser(), type, null, [item])).toBe(allowed);
});

test('an entry makes its command once, unless it was given one', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const entry = new MenuItemVO('appHelpDocs');
  expect(entry.action.type).toBe('appHelpDocs');
  expect(entry.action).toBe(entry.action);
  expect(warn).toHaveBeenCalledOnce();
  const data = new ActionVO('given');
  expect(new MenuItemVO('appHelpDocs', null, null, data).action).toBe(data);
});
