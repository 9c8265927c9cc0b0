import { Utils } from '#actions/Utils';
import { Config } from '#settings/Config';
import { GraylogConfig } from '#settings/GraylogConfig';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { Version } from '#settings/Version';
import { ZelvoModel } from '#settings/ZelvoModel';

/** Sets the log server's client up for this application. */
export class BriskoGraylogConfig {
  /** Takes the consent to statistics as it was at the start of this run. */
  static init(analyticsAllowed: boolean): void {
    GraylogConfig.ENABLED = analyticsAllowed;
    GraylogConfig.APP_VERSION = Version.getFullVersion();
    GraylogConfig.GRAYLOG_REQUEST_ID_PREFIX ||= 'RUVO';
    GraylogConfig.UPDATE_CALLBACK = BriskoGraylogConfig.update;
  }

  /** Renews what may have changed since the last record. */
  static update(): void {
    GraylogConfig.DRIVE_URL = Config.isZelvo() ? KavelDriveManagerConfig.BASE_URL : Config.BRISKO_DRIVE_URL;
    GraylogConfig.SUPPORT_DATA = Utils.getTechSupportData(false);
    GraylogConfig.USER_ID = ZelvoModel.getUserID();
    GraylogConfig.DB_ACCOUNT_ID = ZelvoModel.getCurrentUserID();
    GraylogConfig.PROFILE_ID = ZelvoModel.getCurrentProfileID();
  }
}
