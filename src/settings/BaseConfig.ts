import { BrowserUtil } from '#util/BrowserUtil';
import { osName } from '#util/platform';
import { UIDUtil } from '#util/UIDUtil';
import { Config } from './Config';
import { host } from './host';
import { SettingsModel } from './SettingsModel';

/** Completes the configuration at start with what the page, the browser and the device tell, for every flavour. */
export class BaseConfig {
  /** The host page decides on debugging; without its word a setting may turn it on. */
  static initDebug(): void {
    Config.DEBUG = host.CONFIG_DEBUG ?? (Config.DEBUG || SettingsModel.getProperty(SettingsModel.FORCE_DEBUG) === true);
    Config.DESIGN_MODE = SettingsModel.getProperty(SettingsModel.SHOW_DESIGN_MODE) === true;
  }

  /** Browser, platform and device; the browser must be known by then. */
  static init(): void {
    Config.BROWSER_NAME = BrowserUtil.BROWSER_NAME;
    Config.BROWSER_CHROME = BrowserUtil.BROWSER_CHROME;
    Config.BROWSER_FIREFOX = BrowserUtil.BROWSER_FIREFOX;
    Config.BROWSER_IE = BrowserUtil.BROWSER_IE;
    Config.BROWSER_EDGE = BrowserUtil.BROWSER_EDGE;
    Config.BROWSER_EDGE_CHROMIUM = BrowserUtil.BROWSER_EDGE_CHROMIUM;
    Config.BROWSER_OPERA = BrowserUtil.BROWSER_OPERA;
    Config.DEVICE_VENDOR_LG = BrowserUtil.DEVICE_VENDOR_LG;
    Config.DEVICE_TYPE = BrowserUtil.DEVICE_TYPE;
    Config.IS_IPHONE = BrowserUtil.IS_IPHONE;
    Config.IS_ANDROID = BrowserUtil.IS_ANDROID;
    Config.IS_WINDOWS_PHONE = BrowserUtil.IS_WINDOWS_PHONE;
    Config.NAVIGATOR_PLATFORM = BrowserUtil.NAVIGATOR_PLATFORM;
    Config.NAVIGATOR_USERAGENT = BrowserUtil.NAVIGATOR_USERAGENT;
    Config.NAVIGATOR_LOCATION = BrowserUtil.NAVIGATOR_LOCATION;
    Config.NATIVE_SHELL = host.NATIVE_SHELL ?? false;
    // Inside the phone shell every device that is no Android is an iOS device, whatever it calls itself.
    Config.IS_IOS = BrowserUtil.IS_IOS || (Config.NATIVE_SHELL && !Config.IS_ANDROID);
    Config.IS_DEVICE_READY = false;
    Config.OS = osName();
    Config.SHOW_FIELD_INFO = Config.DEBUG && SettingsModel.getProperty(SettingsModel.SHOW_FIELD_INFO) === true;
    Config.initWindow();
    if (Config.IS_IOS) blockPinchZoom();
  }

  /** The id of this installation; a new one marks the first run. */
  static initClientId(): void {
    let id = SettingsModel.getProperty(SettingsModel.CLIENT_ID);
    if (!id) {
      id = UIDUtil.createUID();
      SettingsModel.setProperty(SettingsModel.CLIENT_ID, id);
      Config.FIRST_RUN = true;
    }
    Config.CLIENT_ID = id;
  }
}

function blockPinchZoom(): void {
  document.addEventListener('gesturestart', (event) => event.preventDefault());
  document.addEventListener(
    'touchmove',
    (event) => {
      if ((event as TouchEvent & { scale?: number }).scale! > 1) event.preventDefault();
    },
    { passive: false },
  );
}
