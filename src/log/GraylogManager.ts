import { CommonApiUtil } from '#net/CommonApiUtil';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { GraylogConfig } from '#settings/GraylogConfig';
import { now } from '#util/clock';
import { MD5Util } from '#util/MD5Util';
import { mask } from '#util/mask';
import { shell } from '#util/shell';
import { deviceType } from './deviceType';
import type { GraylogLevel } from './GraylogLevel';

/** Posts errors to the maker's log server: signed, without waiting, and never with the content of a declaration. */
export class GraylogManager {
  /** Messages that say nothing new; what contains one of these texts is not posted. */
  static readonly HIDDEN_ERRORS = [
    'for a non-boolean attribute',
    'concurrent requests pending',
    'Token has expired',
    deployment.analytics.script,
    'to match memoized state',
    'EpodpisKavelIdService.getZIPFile error1',
    'EpodpisKavelIdService.getZIPFile error3',
  ].filter(Boolean);

  private static _instance?: GraylogManager;
  private _staticData?: Record<string, unknown>;

  static get instance(): GraylogManager {
    return (GraylogManager._instance ??= new GraylogManager());
  }

  /** Posts one record; nobody learns of the outcome but the in-app log. */
  send(
    text: string,
    level: GraylogLevel | `${GraylogLevel}`,
    requestId: string | null = null,
    isSensitive = false,
    extraData: Record<string, unknown> | null = null,
  ): void {
    GraylogConfig.UPDATE_CALLBACK();
    if (!GraylogConfig.ENABLED || GraylogManager.HIDDEN_ERRORS.some((hidden) => text.includes(hidden))) return;
    const message = `[${level.toUpperCase()}] ${mask(text)}`;
    const time = now().toISOString();
    const { DB_ACCOUNT_ID, SUPPORT_DATA, USER_ID, PROFILE_ID, CLIENT_ID, CLIENT_SECRET } = GraylogConfig;
    const record = {
      message,
      data: { ...this._getStaticData(), db_account_id: DB_ACCOUNT_ID, support_data: SUPPORT_DATA, ...extraData },
      user_id: USER_ID,
      profile_id: PROFILE_ID,
      time,
      isSensitive,
      signature: MD5Util.getMD5(CLIENT_SECRET + time + message + level),
      level,
    };
    const headers = { ...CommonApiUtil.getDefaultHeaders(true, false, requestId), 'X-CLIENT-ID': CLIENT_ID };
    void this._post(JSON.stringify(record), { ...headers, 'Content-Type': 'application/json' });
  }

  private async _post(body: string, headers: Record<string, string>): Promise<void> {
    try {
      const response = await fetch(GraylogConfig.GRAYLOG_URL, { method: 'POST', body, headers, keepalive: true });
      if (!response.ok) throw new Error(String(response.status));
      console.log('GraylogManager.send', response.status);
    } catch (error) {
      // No error line: it would be posted in its turn.
      console.log('GraylogManager.send', (error as Error).message);
    }
  }

  /** What stays the same for the whole run. */
  private _getStaticData(): Record<string, unknown> {
    const device = Config.NATIVE_SHELL ? `${deviceType()}/DeviceUUID: ${shell().deviceId}` : deviceType();
    this._staticData ??= {
      log_app_name: Config.APP_NAME,
      log_sub_category: Config.APP_TYPE,
      log_app_ver: GraylogConfig.APP_VERSION,
      device: `${device} ${Config.getOS()}`,
      timezone: now().getTimezoneOffset(),
      // The last letter is small: the log server looks for this name.
      url_config: { SECURE_URL: Config.SECURE_URL, DRIVE_URL: GraylogConfig.DRIVE_URL, KONTO_URl: Config.KONTO_URL },
    };
    return this._staticData;
  }
}
