import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { parseBoolean } from '#util/conversions';
import { DeviceUtil } from '#util/DeviceUtil';
import { Utils } from '#util/Utils';

/** Milliseconds in which the browser asks the page whether it may be left. */
const LEAVING = 1000;

/** The assistant on the computer that signs declarations: whether it can run here, and how it gets here and starts. */
export class KavelID {
  /** The page opens an address of the assistant, and is not left by that. */
  static IS_RUNNING = false;

  /** Whether it can read last year's income from the tax administration's portal. */
  static isTepPoprzKwotaAvailable(): boolean {
    return DeviceUtil.canRunAssistant() && Config.TWOJEPIT_POPRZKWOTA_AVAILABLE;
  }

  static download(): void {
    const { installer, installerTest } = deployment.assistant;
    Utils.navigateToURL(Config.APP_ENV === 'DEV' ? installerTest : installer);
  }

  /** Starts it, or starts it again. */
  static runKavelIdServer(): void {
    KavelID.IS_RUNNING = true;
    Utils.navigateToURL('kavelidAsystent://force_restart', '_self');
    setTimeout(() => {
      KavelID.IS_RUNNING = false;
    }, LEAVING);
  }

  /** The user says that it is installed. */
  static setKavelIDInstalled(isInstalled = true): void {
    SettingsModel.setProperty(SettingsModel.KAVELID_INSTALLED, isInstalled);
  }

  static isInstalledKavelID(): boolean {
    return parseBoolean(SettingsModel.getProperty(SettingsModel.KAVELID_INSTALLED));
  }
}
