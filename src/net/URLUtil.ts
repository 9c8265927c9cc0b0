import { Config } from '#settings/Config';
import { formatQuery } from '#util/formatQuery';
import { LogAdditionalData } from '#util/LogAdditionalData';
import { mask } from '#util/mask';
import { shell } from '#util/shell';

export class URLUtil {
  /** The parameters as a query with its leading "?": those with a value, and the empty ones among the keys to keep. */
  static formatQueryParams(params: Record<string, any> | FormData, encode = true, keep: readonly string[] = []): string {
    if (params instanceof FormData) return URLUtil.formatFormDataParams(params);
    return formatQuery(
      Object.entries(params).filter(([key, value]) => value || keep.includes(key)),
      encode,
    );
  }

  /** The parameters of a query as they stand there, nothing decoded. */
  static parseQueryParams(text: string | null | undefined): Record<string, string | undefined> {
    const params: Record<string, string | undefined> = Object.create(null);
    for (const part of text?.replace(/^\?/, '').split('&') ?? []) {
      const [key, value] = part.split('=');
      if (key) params[key] = value;
    }
    return params;
  }

  /** The entries of a form as a query with its leading "?"; only empty texts are left out. */
  static formatFormDataParams(data: FormData, encode = true): string {
    return formatQuery(
      [...data].filter(([, value]) => value !== ''),
      encode,
    );
  }

  /** The address with further parameters. */
  static getURLWithParams(url: string, ...params: string[]): string {
    return url + (url.includes('?') ? '&' : '?') + params.join('&');
  }

  /** Whether an address is an absolute one of the web. */
  static checkValidUrl(url: string): boolean {
    try {
      return /^https?:$/.test(new URL(url).protocol);
    } catch (error) {
      console.warn('Utils.checkHttpUrl', mask(url), error, new LogAdditionalData(null, false));
      return false;
    }
  }

  /** The address, completed with "http://" when it is none of the web. */
  static getValidURL(url: string | null | undefined): string | null {
    if (!url) {
      console.error('URLUtil.getValidURL');
      return null;
    }
    return URLUtil.checkValidUrl(url) ? url : `http://${url}`;
  }

  /** Opens an address for the user. */
  static navigateToURL(url: string | null | undefined, target = '_blank'): void {
    console.log('Utils.navigateToURL', mask(String(url)), target);
    const ownScheme = url?.startsWith('mailto:') || url?.startsWith(`${Config.URL_PROTOCOL}:`);
    const address = ownScheme ? url : URLUtil.getValidURL(url);
    if (!address) return;
    if (Config.NATIVE_SHELL) URLUtil.nativeShellNavigateToURL(address, target);
    else window.open(address, target === '_system' ? '_blank' : target);
  }

  /** Opens an address from the phone application: in the web sheet of iOS, the browser inside the application or the system. */
  static async nativeShellNavigateToURL(url: string, target = '_blank'): Promise<void> {
    const { webSheet, browser } = shell();
    const openInSystem = () => window.open(url, '_blank', 'location=yes');
    if (!url.includes('https://')) openInSystem();
    else if (webSheet) {
      if (!(await webSheet.isAvailable().catch(() => false))) openInSystem();
      else {
        await webSheet.show(url, { bar: '#efefef', tint: '#84c341' }).then(
          () => console.log('URLUtil.nativeShellNavigateToURL', mask(url)),
          (error) => console.error('URLUtil.nativeShellNavigateToURL', mask(url), error),
        );
      }
    } else if (browser) browser.open(url, url.includes('.pdf') ? '_system' : target, 'location=yes');
    else openInSystem();
  }
}
