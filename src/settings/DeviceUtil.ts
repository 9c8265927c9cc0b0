import { BrowserUtil } from '#util/BrowserUtil';
import * as platform from '#util/platform';
import { Config } from './Config';

type System = [name: string, pattern: RegExp];

const WINDOWS_10: System[] = [
  ['Windows 11', /Windows (NT )?11\.0/],
  ['Windows 10', /Windows (NT )?10\.0/],
];
const WINDOWS_7: System[] = [
  ...WINDOWS_10,
  ['Windows 8.1', /Windows (8\.1|NT 6\.3)/],
  ['Windows 8', /Windows (8|NT 6\.2)/],
  ['Windows 7', /Windows (7|NT 6\.1)/],
];

/** The device and the system on which the application runs, asked anew each time. */
export class DeviceUtil {
  static isIos = platform.isIos;
  static isAndroid = platform.isAndroid;
  static isWindowsPhone = platform.isWindowsPhone;
  static isTouchDevice = platform.isTouchDevice;

  static isMac(): boolean {
    return navigator.userAgent.includes('Mac');
  }

  /** Windows on a computer. */
  static isWindows(): boolean {
    return navigator.userAgent.includes('Win') && !DeviceUtil.isWindowsPhone();
  }

  static isWindows7orLater(): boolean {
    return DeviceUtil.isWindowsOrLater(WINDOWS_7);
  }

  /** Whether the assistant that signs declarations can run on this computer: the one answer for everybody. */
  static canRunAssistant(): boolean {
    return !Config.NATIVE_SHELL && DeviceUtil.isWindows7orLater();
  }

  static isWindows10orLater(): boolean {
    return DeviceUtil.isWindowsOrLater(WINDOWS_10);
  }

  /** Whether the system is one of those given. */
  static isWindowsOrLater(systems: System[]): boolean {
    return systems.some(([, pattern]) => pattern.test(navigator.userAgent));
  }

  static isWindowsXP(): boolean {
    return /Windows (NT 5\.1|XP)/.test(navigator.userAgent);
  }

  /** Linux on a computer: Android calls itself Linux, too. */
  static isLinux(): boolean {
    return navigator.platform.includes('Linux') && !DeviceUtil.isAndroid();
  }

  /** The phone application on iOS. */
  static isIOSNativeShell(): boolean {
    return Config.NATIVE_SHELL && DeviceUtil.isIos();
  }

  /** A browser on a computer with Windows, macOS or Linux. */
  static isDesktopOnline(): boolean {
    return !DeviceUtil.isIos() && !Config.NATIVE_SHELL && (DeviceUtil.isWindows() || DeviceUtil.isMac() || DeviceUtil.isLinux());
  }

  /** Anything that is best served as a phone: touched, small, or no computer. */
  static isMobi(): boolean {
    return DeviceUtil.isTouchDevice() || !Config.isTablet() || !DeviceUtil.isDesktopOnline();
  }

  /** A browser on a computer that is neither Internet Explorer nor the old Edge. */
  static isDesktopNotIE(): boolean {
    return DeviceUtil.isDesktopOnline() && !BrowserUtil.isEdgeOrIE();
  }
}
