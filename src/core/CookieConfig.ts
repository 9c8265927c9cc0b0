import { host } from '#settings/host';
import { isIos } from '#util/platform';

/** Waits for the visitor's choice about cookies, and knows what it allows. */
export class CookieConfig {
  static ANALYTICS_STORAGE = false;
  static AD_STORAGE = false;
  private static _CHECK_CONSENT_CALLBACK: (() => void) | null = null;

  /** Calls back at once when the visitor has chosen before, else with his choice. */
  static checkConsent(callback: () => void): void {
    CookieConfig._CHECK_CONSENT_CALLBACK = callback;
    document.addEventListener('cookie_update', CookieConfig.updateCookieConfig);
    const isTesting = (location.search + location.hash).includes('testing=1');
    if (isTesting || host.CONSENT_UNASKED || CookieConfig.checkCookieValue(host.COOKIE_NAME!, '1')) callback();
    else document.addEventListener('cookie_update', CookieConfig._onCheckConsent);
  }

  static readonly _onCheckConsent = (): void => {
    CookieConfig._CHECK_CONSENT_CALLBACK?.();
  };

  /** The application starts once, however often the visitor changes his mind. */
  static removeListeners(): void {
    document.removeEventListener('cookie_update', CookieConfig._onCheckConsent);
    CookieConfig._CHECK_CONSENT_CALLBACK = null;
  }

  static readonly updateCookieConfig = (): void => {
    try {
      CookieConfig.ANALYTICS_STORAGE = CookieConfig.checkCookieValue('analytics_storage', 'true');
      CookieConfig.AD_STORAGE = CookieConfig.checkCookieValue('ad_storage', 'true');
    } catch (error) {
      console.error('CookieConfig.updateCookieConfig', error);
    }
  };

  static checkCookieValue(name: string, value: string): boolean {
    if (host.NATIVE_SHELL && isIos()) return localStorage.getItem(name) === value;
    return document.cookie.split('; ').includes(`${name}=${value}`);
  }
}
