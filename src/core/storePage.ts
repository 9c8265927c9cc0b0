import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';

/** The phone application's page in the store of this device, if it is there. */
export function storePage(campaign = ''): { url: string; store: string } | null {
  const { android, ios } = Config.STORE_APP_ID ?? {};
  const referrer = campaign && `&referrer=${encodeURIComponent(`utm_source=${campaign}`)}`;
  if (DeviceUtil.isAndroid()) {
    return android ? { url: `https://play.google.com/store/apps/details?id=${android}${referrer}`, store: 'Google Play' } : null;
  }
  return ios ? { url: `https://apps.apple.com/pl/app/id${ios}`, store: 'App Store' } : null;
}
