import { parseBoolean } from '#util/conversions';
import { format } from '#util/format';
import { Config } from './Config';
import { SettingsModel } from './SettingsModel';

/** Where the forms catalogue and the form definitions come from, as partner and debug switches have it at the moment. */
export class BriskoBaseConfig {
  /** The server of form definitions. */
  static get BRISKO_FORM_SERVER_URL(): string {
    return isOn(SettingsModel.FORMS_LOAD_DEV_SERVER) ? Config.SECURE_DEV_BRISKO_URL : Config.SECURE_PROD_BRISKO_URL;
  }

  /** The forms catalogue. */
  static get BRISKO_DEF_DRUKI_URL(): string {
    const ofPartner = Config.PARTNER_CONFIG?.config?.drukiURL;
    if (ofPartner) return ofPartner;
    const isLotwen = Config.isLotwen();
    const unpublished = isOn(SettingsModel.FORMS_LOAD_DEV_SERVER) || isOn(SettingsModel.FORMS_LOAD_UNPUBLISHED);
    const path = unpublished
      ? `/brisko_pobierz_online${isLotwen ? '/1' : ''}`
      : `/files/brisko/def_forms_${isLotwen ? 'lotwen_' : ''}online.json`;
    return BriskoBaseConfig.BRISKO_FORM_SERVER_URL + path;
  }

  /** The package of one form definition. */
  static getBriskoFormURL(formDef: { id: string; db_version: string | number }, clientId = Config.CLIENT_ID): string {
    const { id, db_version } = formDef;
    const url = format(Config.FORM_URL, BriskoBaseConfig.BRISKO_FORM_SERVER_URL, id, db_version, 'mobile', clientId);
    return isOn(SettingsModel.FORMS_LOAD_TEST_BRANCH) ? `${url}&test=1` : url;
  }
}

function isOn(setting: string): boolean {
  return parseBoolean(SettingsModel.getProperty(setting));
}
