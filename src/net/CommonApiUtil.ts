import { Config } from '#settings/Config';
import { GraylogConfig } from '#settings/GraylogConfig';
import { UserApiState } from '#settings/UserApiState';
import { Version } from '#settings/Version';
import { now } from '#util/clock';
import { base64encode } from '#util/conversions';
import { UIDUtil } from '#util/UIDUtil';
import { HttpAcceptHeaders } from './HttpAcceptHeaders';
import { HttpHeaderNames } from './HttpHeaderNames';

/** The running application as the servers know it. */
export interface AppInfo {
  type: string | null;
  name: string;
  version: string;
  build: string;
  dbVersion: string;
  os: string;
  device: string;
  localTime: string;
}

/** Headers by which servers tell the application and the single request. */
export class CommonApiUtil {
  static app: AppInfo | null = null;

  /** The application as it presents itself to servers, once it has its name. */
  static initApp(): void {
    CommonApiUtil.app = {
      type: Config.APP_TYPE,
      name: Config.APP_NAME,
      version: Version.getVersion(),
      build: Version.getBuildNumber(),
      dbVersion: String(Version.getCurrentDrukiVersion()),
      os: Version.versionDeviceType(),
      device: Config.getDeviceType(),
      localTime: now().toUTCString(),
    };
  }

  /** A new request id; the record of an error about the request carries the same one. */
  static createRequestId(): string {
    return GraylogConfig.GRAYLOG_REQUEST_ID_PREFIX + UIDUtil.createUID(false);
  }

  /** A new header map; only with `appInfo` it tells the application and the request id. */
  static getDefaultHeaders(appInfo = false, authorize = true, requestId: string | null = null, xApp = true) {
    const headers: Record<string, string> = {};
    if (appInfo) {
      if (xApp && CommonApiUtil.app) headers[HttpHeaderNames.X_APP] = base64encode(JSON.stringify(CommonApiUtil.app));
      else if (xApp) console.warn('CommonApiUtil.getDefaultHeaders > CommonApiUtil.app is not set');
      if (requestId) headers[HttpHeaderNames.X_REQUEST_ID] = requestId;
    }
    headers[HttpHeaderNames.ACCEPT] = HttpAcceptHeaders.JSON;
    if (authorize) UserApiState.OAUTH_CLIENT?.addAuthHeaderToDict(headers);
    return headers;
  }

  /** The same headers as a list that goes out exactly as built. */
  static generateDefaultHeaders(appInfo = false, authorize = true, requestId: string | null = null): Headers {
    return CommonApiUtil.parseHeaders(CommonApiUtil.getDefaultHeaders(appInfo, authorize, requestId));
  }

  static parseHeaders(map: Record<string, unknown>): Headers {
    return new Headers(Object.entries(map).map(([name, value]) => [name, String(value)]));
  }
}
