import { takeToken, tokenOf } from '#drive/requests/DriveBaseOperation';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import type { OAuthClient } from '#settings/UserApiState';

/** Lets requests speak in the name of whoever works in this window: account server and drive know the same login. */
export class DriveAuthorization implements OAuthClient {
  hasToken(): boolean {
    return tokenOf(KavelDriveStatus.account) !== null;
  }

  clear(): void {
    KavelDriveSettings.clearUserData();
  }

  async authorize(account = KavelDriveStatus.account): Promise<void> {
    await takeToken(account);
  }

  addAuthHeaderToDict(headers: Record<string, string>): void {
    const token = tokenOf(KavelDriveStatus.account);
    if (token) headers.Authorization = `${SettingsModel.getProperty('KVD_TOKEN_TYPE')} ${token}`;
  }
}
