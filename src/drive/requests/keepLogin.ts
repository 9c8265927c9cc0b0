import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { nowTime } from '#util/clock';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Stores a login for this and later starts. */
export function keepLogin(answer: KavelDriveResultVO): void {
  const settings = {
    [KavelDriveSettings.USER_MAIL]: answer.userMail,
    [KavelDriveSettings.USER_NAME]: answer.userFirstName,
    KVD_TOKEN_TYPE: answer.token_type,
    KVD_TOKEN_EXPIRE_TIME: nowTime() + Number(answer.expires_in) * 1000,
    KVD_ACCESS_TOKEN: answer.access_token,
    KVD_REFRESH_TOKEN: answer.refresh_token,
    KVD_ENABLED: true,
  };
  for (const [key, value] of Object.entries(settings)) SettingsModel.setProperty(key, value);
}
