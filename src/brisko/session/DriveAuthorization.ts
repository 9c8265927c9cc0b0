import { refreshLogin } from '#drive/requests/DriveBaseOperation';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import type { OAuthClient } from '#settings/UserApiState';

/** Lets requests speak in the name of whoever has logged in to the drive: account server and drive know the same login. */
export class DriveAuthorization implements OAuthClient {
  hasToken(): boolean {
    return Boolean(KavelDriveSettings.accessToken);
  }

  clear(): void {
    KavelDriveSettings.clearUserData();
  }

  authorize(): Promise<void> {
    return refreshLogin();
  }

  addAuthHeaderToDict(headers: Record<string, string>): void {
    const { accessToken } = KavelDriveSettings;
    if (accessToken) headers.Authorization = `${SettingsModel.getProperty('KVD_TOKEN_TYPE')} ${accessToken}`;
  }
}
