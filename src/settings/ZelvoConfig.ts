import { Config } from './Config';
import { deployment, type ServerSet } from './deployment';
import { GraylogConfig } from './GraylogConfig';
import { KavelDriveManagerConfig } from './KavelDriveManagerConfig';
import { SettingsModel } from './SettingsModel';

/** Completes the configuration of the PIT flavour: who the application is and which servers it works with. */
export class ZelvoConfig {
  /** Names of the flavour. */
  static initCustomConfig(): void {
    Config.APP_TYPE = Config.APP_TYPE_ZELVO;
    Config.APP_TITLE = `Zelvo ${Config.AKTUALNY_ROK} online`;
    Config.STORE_APP_ID = deployment.stores;
    Config.HUAWEI_APP_GALLERY = false;
    GraylogConfig.GRAYLOG_REQUEST_ID_PREFIX = 'ZRID';
  }

  /** Chooses the servers by the page's host name; any other host keeps the defaults. */
  static initServers(hostname = location.hostname): void {
    if (Config.NATIVE_SHELL || deployment.servers.productionHosts.includes(hostname)) ZelvoConfig.initProdConfig();
    else if (/^(online\.)?test\./.test(hostname)) ZelvoConfig.initTestConfig();
    else if (hostname.startsWith('online.dev.')) ZelvoConfig.initDevConfig();
    else if (/^(localhost|127\.0\.0\.1)$|192\.168\.1\./.test(hostname)) ZelvoConfig.initLocalConfig();
  }

  static initProdConfig(): void {
    applyServers('PROD', deployment.servers.production);
  }

  static initTestConfig(): void {
    applyServers('TEST', deployment.servers.test);
  }

  static initDevConfig(): void {
    applyServers('DEV', deployment.servers.development);
  }

  static initLocalConfig(): void {
    ZelvoConfig.initDevConfig();
  }

  /** Goes on to the next tax year: its return can be filled in before it can be sent. */
  static initSymulator(): void {
    const year = Number(Config.AKTUALNY_ROK) + 1;
    Config.AKTUALNY_ROK = String(year);
    Config.PROFILE_YEARS = [...Config.PROFILE_YEARS, year];
    Config.SYMULATOR = { ...Config.SYMULATOR, [year]: true };
    Config.APP_PARTNER = 'ap';
  }
}

function applyServers(environment: typeof Config.APP_ENV, servers: ServerSet): void {
  Config.APP_ENV = environment;
  Config.BRISKO_SERVER_URL = servers.api;
  Config.KONTO_URL = servers.account;
  KavelDriveManagerConfig.BASE_URL = (Config.DEBUG && SettingsModel.getProperty(SettingsModel.KVD_BASE_URL)) || servers.drive;
  GraylogConfig.GRAYLOG_URL = `${servers.log}/api/logger/log`;
}
