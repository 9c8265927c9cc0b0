import { DriveManager } from '#data/DriveManager';
import { SettingsModel } from '#settings/SettingsModel';

/** The user's mail address: that of the drive's account, else the one given last. */
export function userMail(): string {
  return DriveManager.getUserEmail() || SettingsModel.getProperty(SettingsModel.USER_EMAIL) || '';
}
