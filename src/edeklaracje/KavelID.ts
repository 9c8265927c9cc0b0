import { DeviceUtil } from '#util/DeviceUtil';

/** The assistant on the computer that signs declarations. */
export class KavelID {
  static isAvailable(): boolean {
    return DeviceUtil.canRunAssistant();
  }
}
