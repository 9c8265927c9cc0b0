import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { DBUser } from '#data/DBUser';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { LocalDataService } from '#data/LocalDataService';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { addProfile } from '#testing/addProfile';
import { mount } from '#testing/mount';
import { PopupManager } from '#ui/PopupManager';
import { BriskoDriveInfoIcon } from './BriskoDriveInfoIcon';
import { BriskoProfileChooser } from './BriskoProfileChooser';
import { ProfileChooserContent } from './ProfileChooserContent';

let service: LocalDataService;
let [first, second]: DBProfile[] = [];

beforeEach(() => {
  Config.APP_TYPE = Config.APP_TYPE_BRISKO;
  DriveFeaturesConfig.SHARE_ENABLED = true;
  vi.spyOn(Config, 'isTablet').mockReturnValue(true);
  vi.spyOn(Config, 'isMobile').mockReturnValue(false);
  service = new LocalDataService();
  vi.spyOn(service, 'getKey').mockReturnValue(DataService.DB_DRIVE);
  DataService.addService(service, DataService.DB_DRIVE, true);
  first = addProfile(service, 'Anna');
  second = addProfile(service, 'Jan');
  service.currentProfile = first;
  vi.spyOn(DriveManager, 'getUser').mockReturnValue(new DBUser());
});

afterEach(() => {
  DataService.removeService(DataService.DB_DRIVE);
  DataService.CURRENT_SERVICE = DataService.CURRENT_SERVICE_TYPE = null;
  Config.APP_TYPE = null;
  DriveFeaturesConfig.SHARE_ENABLED = false;
});

test('the toolbar names the taxpayer and leads to another; an open list follows the drive', async () => {
  const load = vi.spyOn(AppController, 'handleAsyncAction').mockResolvedValue(undefined);
  const run = vi.spyOn(AppController, 'handleAction').mockReturnValue(undefined);
  mount(<PopupManager />);
  const { host } = mount(<BriskoProfileChooser allowSelect />);
  expect(host.textContent).toBe('Anna');
  host.querySelector('button')!.click();
  const row = (title: string) =>
    [...document.querySelectorAll<HTMLElement>('.BriskoProfileChooserPopover .SimpleMenuItem')].find(
      ({ textContent }) => textContent === title,
    );
  await expect.poll(() => row('Odśwież listę profili')).toBeDefined();
  row('Odśwież listę profili')!.click();
  addProfile(service, 'Ewa');
  service.dbProfiles.notifyChange();
  await expect.poll(() => row('Ewa')).toBeDefined();
  row('Anna')!.click();
  expect(load).not.toHaveBeenCalled();
  row('Jan')!.click();
  await expect.poll(() => document.querySelector('.BriskoProfileChooserPopover')).toBeNull();
  expect(load.mock.lastCall![0]).toMatchObject({ profile: second });
  expect(run.mock.calls.map(([{ type }]) => type)).toEqual([ActionsTypes.PROFILES_REFRESH]);
});

test('of the current profile only its data can be changed; the list is never empty without a word', async () => {
  second.permissions = DrivePermissionsConfig.PERMISSION_ALL;
  const { host } = mount(<ProfileChooserContent />);
  const labels = () => [...host.querySelectorAll('.kavelui-ListItem')].map(({ textContent }) => textContent);
  expect(labels()).toEqual(['AnnaEdytuj profil', 'JanWczytajUdostępnijEdytuj profilUsuń']);
  service.dbProfiles.removeAll();
  await expect.poll(() => host.textContent).toBe('Nie posiadasz jeszcze żadnych profili');
});

test('the cloud turns from the first change until a second after the last one', async () => {
  const { host } = mount(<BriskoDriveInfoIcon />);
  const isBusy = () => Boolean(host.querySelector('.progress-circular'));
  const tell = (type: string) => AppDispatcher.dispatchEvent(new AppEvent(type));
  tell(AppEvent.DB_ITEM_UPDATING);
  tell(AppEvent.DB_ITEM_UPDATING);
  const start = performance.now();
  tell(AppEvent.DB_ITEM_UPDATED);
  await expect.poll(isBusy).toBe(true);
  await expect.poll(isBusy).toBe(false);
  expect(performance.now() - start).toBeGreaterThan(900);
});
