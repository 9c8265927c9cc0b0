import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';

/** Where the application runs, as log and statistics name it. */
export function deviceType(): string {
  if (Config.NATIVE_SHELL) return `app-${DeviceUtil.isAndroid() ? 'android' : 'ios'}`;
  return `web-${DeviceUtil.isDesktopOnline() ? 'desktop' : 'mobi'}`;
}
