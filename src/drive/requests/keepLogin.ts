import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { nowTime } from '#util/clock';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Stores a login for this and later starts. */
export function keepLogin(answer: KavelDriveResultVO): void {
  KavelDriveSettings.changeUser(answer.userMail);
  const settings = {
    [KavelDriveSettings.USER_NAME]: answer.userFirstName,
    KVD_TOKEN_TYPE: answer.token_type,
    KVD_TOKEN_EXPIRE_TIME: nowTime() + Number(answer.expires_in) * 1000,
    KVD_REFRESH_TOKEN: answer.refresh_token,
    KVD_ENABLED: true,
    // Last: with it the other windows take the login for whole.
    [KavelDriveSettings.ACCESS_TOKEN]: answer.access_token,
  };
  for (const [key, value] of Object.entries(settings)) SettingsModel.setProperty(key, value);
}
