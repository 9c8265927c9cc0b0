import { ClassFactory } from '#actions/ClassFactory';
import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import type { SettingsEntry } from '#routing/AppRoutes';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { AccountSettingsPage } from './account/AccountSettingsPage';
import { ProfileSettingsPage } from './profiles/ProfileSettingsPage';
import { ProfilesManageSettingsPage } from './profiles/ProfilesManageSettingsPage';

/** What an edition with accounts and taxpayers on the drive has to set. */
export function accountPages(): Record<string, SettingsEntry> {
  return {
    [Views.APP_SETTINGS_ACCOUNT]: { comp: new ClassFactory(AccountSettingsPage), label: 'Twoje konto', icon: Icons.USERS },
    [Views.APP_SETTINGS_PROFILES_MANAGE]: {
      comp: new ClassFactory(ProfilesManageSettingsPage),
      label: 'Zarządzanie profilami',
      icon: Icons.SETTINGS,
      isOffered: DriveManager.isUser,
    },
    [Views.APP_SETTINGS_PROFILE]: {
      comp: new ClassFactory(ProfileSettingsPage),
      label: 'Ustawienia profilu',
      icon: Icons.PROFILE,
      isOffered: () => DataService.currentServiceType === DataService.DB_DRIVE,
    },
  };
}
