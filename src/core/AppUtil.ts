import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';

/** The application's place on the host page, and what its styles know of the device. */
export class AppUtil {
  /** Puts the application in the place of the preloader. */
  static showApp(): void {
    setShown('preloader-wrapper', false);
    setShown('app', true);
  }

  static hideApp(): void {
    setShown('preloader-wrapper', true);
    setShown('app', false);
  }

  static getAppContentClassName(): string {
    const system = Config.IS_ANDROID ? 'android' : Config.IS_IOS ? 'ios' : '';
    return [
      'AppContent',
      DeviceUtil.isDesktopOnline() ? 'env-desktop' : 'env-mobi',
      `browser-${Config.BROWSER_NAME.toLowerCase().replaceAll(' ', '')}`,
      system && `platform-${system}`,
      system && Config.NATIVE_SHELL && `shell-${system}`,
      'nextui',
      Config.PARTNER_CONFIG?.id && `partner-${Config.PARTNER_CONFIG.id}`,
    ]
      .filter(Boolean)
      .join(' ');
  }
}

function setShown(id: string, shown: boolean): void {
  const element = document.getElementById(id);
  if (element) element.style.display = shown ? 'block' : 'none';
}
