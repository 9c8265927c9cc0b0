import { isAndroid } from '#util/platform';
import { Config } from './Config';
import { catalogueVersion } from './catalogueVersion';
import { host } from './host';
import { SettingsModel } from './SettingsModel';

/** Versions of the application, of its computation and of the forms catalogue. */
export class Version {
  /** Stamped on new returns; stored ones are compared with it. */
  static readonly currentEngineVersion = 181;
  /** The forms catalogue that came with the application. */
  static readonly currentDrukiVersion = catalogueVersion;
  static suffix = '';

  static getVersion(): string {
    const version = Config.NATIVE_SHELL ? '16.12.2' : `${host.v ?? ''}${host.v_label ?? ''}`;
    return version + Version.suffix;
  }

  /** Where the application runs: in the phone shell "ios" or "android", else "online". */
  static versionDeviceType(): 'ios' | 'android' | 'online' {
    if (!Config.NATIVE_SHELL) return 'online';
    return isAndroid() ? 'android' : 'ios';
  }

  /** Version of the forms catalogue: the loaded one, once it is newer than the built-in one. */
  static getCurrentDrukiVersion(): number {
    const stored = SettingsModel.getProperty(SettingsModel.DRUKI_VERSION);
    return stored === null ? Version.currentDrukiVersion : Number.parseInt(stored, 10) || 0;
  }

  /** Version, device and catalogue in one text. */
  static getFullVersion(prefix = 'Wersja ', device = true): string {
    const system = device ? ` ${Version.versionDeviceType()}` : '';
    return `${prefix}${Version.getVersion()}${system} (${Version.getCurrentDrukiVersion()})`;
  }

  static getBuildNumber(): string {
    return host.build_number ?? '';
  }
}
