import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { URLUtil } from '#net/URLUtil';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { BrowserUtil } from '#util/BrowserUtil';
import { safeParseInt } from '#util/conversions';
import { HuaweiUtil } from '#util/HuaweiUtil';
import { UIActions } from './UIActions';

/** Links to the product's pages, downloads of its other programs and what a support ticket tells of the device. */
export class Utils {
  /** Puts the address into a link template; it holds one placeholder. */
  static getDefaultURL(template: string): string {
    const addresses: [placeholder: string, address: string][] = [
      ['{D}', Config.DOMAIN_URL],
      ['{P}', Config.PUBLIC_URL],
      ['{PB}', Config.PUBLIC_BRISKO_URL],
      ['{S}', Config.SECURE_URL],
      ['{O}', Config.OLVAR_URL],
      ['{SO}', Config.SKLEP_OLVAR_URL],
      ['{K}', Config.KONTO_URL],
    ];
    const found = addresses.find(([placeholder]) => template?.includes(placeholder));
    return found ? template.replace(found[0], () => found[1]) : template;
  }

  /** The link of a template with the partner's parameters, in front of its fragment. */
  static getLinkURL(template: string, addon = ''): string {
    const [address, fragment] = Utils.getDefaultURL(template).split('#');
    const partner = encodeURIComponent(Utils.getPartnerAddon(addon));
    const type = encodeURIComponent(Config.PARTNER_CONFIG?.type || '');
    const url = URLUtil.getURLWithParams(address, `partner=${partner}`, `pt=${type}`);
    return fragment === undefined ? url : `${url}#${fragment}`;
  }

  /** The code by which the product's sites know where a visitor comes from. */
  static getPartnerAddon(addon = ''): string {
    const year = Config.isZelvo() ? Config.AKTUALNY_ROK.slice(-2) : '';
    return Config.BASE_PARTNER + year + addon + (Config.PARTNER_CONFIG?.id || '');
  }

  /** The address of the desktop program for this system, empty when there is none. */
  static getDownloadURL(program = '', addon = ''): string {
    const links = Config.PARTNER_CONFIG?.config ?? {};
    const name = program || Config.APP_TYPE;
    const url: string =
      (DeviceUtil.isWindows() && links[`${name}SetupWinURL`]) ||
      (DeviceUtil.isMac() && links[`${name}SetupMacURL`]) ||
      links[`${name}SetupLinURL`] ||
      '';
    const point = url.lastIndexOf('.');
    return url && url.slice(0, point) + downloadSuffix(addon) + url.slice(point);
  }

  /** Downloads the desktop program; where there is none, the address shows a page that says so. */
  static downloadDesktopVersion(program = '', addon = ''): void {
    const url = Utils.getDownloadURL(program, addon);
    if (!url) {
      console.warn('Utils.downloadDesktopVersion', 'no address', program);
      return;
    }
    Stats.trackActionEvent(StatEvents.DOWNLOAD_DESKTOP_SUCCESS, program || Config.APP_TYPE || '');
    Utils.navigateToURL(url);
  }

  /** Makes the browser download an address. */
  static downloadFileByURL(url: string, name = ''): void {
    const link = document.createElement('a');
    link.href = url;
    link.download = name;
    // Another server may answer with a page: it must not take the place of the application.
    link.target = '_blank';
    link.rel = 'noopener';
    link.hidden = true;
    document.body.append(link);
    link.click();
    link.remove();
  }

  /** Opens an address for the user. */
  static navigateToURL(url: string, target = '_blank'): void {
    URLUtil.navigateToURL(url, target);
  }

  /** Where the application runs, as the support reads it. */
  static getWersjaBok(): string {
    const phone = DeviceUtil.isAndroid() ? 'Android' : DeviceUtil.isIos() ? 'iOS' : '';
    const desktop = Config.isDesktop();
    if (Config.NATIVE_SHELL) return phone && !desktop ? `${phone} aplikacja` : '';
    if (!desktop) return phone ? `${phone} online` : 'Przeglądarka urządzenie mobilne';
    if (DeviceUtil.isWindows()) return 'Windows online';
    if (DeviceUtil.isMac() && !DeviceUtil.isTouchDevice()) return 'Mac online';
    return DeviceUtil.isLinux() && !DeviceUtil.isTouchDevice() ? 'Linux online' : 'Przeglądarka na komputer';
  }

  /** The lines that a support ticket carries below the user's message. */
  static getTechSupportData(separator = true): string[] {
    return [
      ...(separator ? ['-'.repeat(31)] : []),
      `AppName: ${Config.APP_NAME}`,
      `Wersja: ${Utils.getWersjaBok()} ${Version.getFullVersion('', false)}`,
      `UserAgent: ${navigator.userAgent}`,
      `UserID: ${Stats.getGTMCommonParams().user_id ?? ''}`,
    ];
  }

  /** Copies the value of a field and tells the user whether it is on the clipboard now. */
  static async copyTextAndShowFieldName(text: string, fieldName: string): Promise<void> {
    if (await BrowserUtil.copyToClipboard(text)) UIActions.showNotify(`Pole ${fieldName} zostało skopiowane do schowka`);
    else UIActions.showNotify(`Nie udało się skopiować pola ${fieldName} do schowka`, { style: 'error' });
  }

  /** The application's name in the statistics. */
  static get GTM_APP(): string {
    if (!Config.NATIVE_SHELL) return 'zelvoOnline';
    if (DeviceUtil.isAndroid()) return HuaweiUtil.isHuawei() ? 'zelvoMobiAndroidHuawei' : 'zelvoMobiAndroid';
    return DeviceUtil.isIos() ? 'zelvoMobiIOS' : '';
  }
}

/** Tells the downloaded program of the partner and of the organisation that the user supports. */
function downloadSuffix(addon: string): string {
  const parts: [name: string, value: string | number | null | undefined][] = [
    ['partner', Utils.getPartnerAddon(addon)],
    ['pt', Config.PARTNER_CONFIG?.type],
  ];
  if (Config.OPP_CONFIG?.id) {
    const setting = (key: string) => safeParseInt(SettingsModel.getProperty(key));
    parts.push(
      ['opp', Config.OPP_CONFIG.id],
      ['cels', setting(SettingsModel.OPP_CEL_STALY_NO)],
      ['cel', setting(SettingsModel.OPP_CEL_NO)],
      ['ogid', setting(SettingsModel.OPP_GID)],
    );
  }
  // Partner codes come from the page's address: encoded, they cannot lead to another file.
  return parts.map(([name, value]) => (value ? `-${name}-${encodeURIComponent(value)}` : '')).join('');
}
