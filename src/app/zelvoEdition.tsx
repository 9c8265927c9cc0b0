import { ActionsTypes } from '#actions/ActionsTypes';
import { BasePageSimpleToolbar } from '#core/BasePageSimpleToolbar';
import { type Edition, edition } from '#core/edition';
import { ZelvoLogo } from '#core/logos';
import { routeEntry } from '#core/menuEntries';
import { ZelvoAppContent } from '#core/ZelvoAppContent';
import { DataService } from '#data/DataService';
import { LoadDatabaseOperation } from '#data/LoadDatabaseOperation';
import { LocalDataService } from '#data/LocalDataService';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { ZelvoDeklaracjePage } from '#lists/ZelvoDeklaracjePage';
import { AppRoutes, type RouteEntry } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Views } from '#settings/Views';
import { ZelvoConfig } from '#settings/ZelvoConfig';
import { connectDrive, driveButton } from './connectDrive';
import { latePage } from './routes';

const { APP_BAZA_FORMULARZY, APP_CLOUD_ZELVO, APP_DANE_TYMCZASOWE, APP_ZELVO_START, START_KREATOR_PIT } = ActionsTypes;

/** The PIT edition: yearly returns, with a drive that keeps a copy of them. */
export const zelvoEdition: Edition = {
  storePrefix: '',
  configure: ZelvoConfig.initCustomConfig,
  connect: connectDrive,
  async openData() {
    new KavelDriveManager();
    const service = new LocalDataService();
    DataService.addService(service, DataService.DB_LOCAL, true);
    await new LoadDatabaseOperation(service, { headerOnly: false }).asyncExecute();
  },

  Frame: ZelvoAppContent,
  Logo: ZelvoLogo,
  getMenuActions: () => [
    APP_ZELVO_START,
    START_KREATOR_PIT,
    ...(isDesktop() ? [APP_DANE_TYMCZASOWE] : []),
    APP_BAZA_FORMULARZY,
    ...(Views.ARCHIWUM_ZELVO in AppRoutes.routes ? [APP_CLOUD_ZELVO] : []),
  ],
  menuEntries: {
    [APP_ZELVO_START]: () =>
      isDesktop()
        ? routeEntry(APP_ZELVO_START, 'Start', Icons.HOME, Views.HOME)
        : routeEntry(APP_ZELVO_START, 'Moje deklaracje', Icons.HOME, Views.MOJE_DEKLARACJE),
    [APP_DANE_TYMCZASOWE]: () => {
      const [title, icon] = KavelDriveStatus.isAuthenticated
        ? ['Moje deklaracje', Icons.FORM]
        : ['Moje deklaracje w pamięci tymczasowej', Icons.DANE_TYMCZASOWE];
      const entry = routeEntry(APP_DANE_TYMCZASOWE, title, icon, Views.MOJE_DEKLARACJE);
      return Object.assign(entry, { data: Views.DANE_TYMCZASOWE, wrapMenuTitle: true });
    },
    [APP_CLOUD_ZELVO]: () => {
      const icon = KavelDriveStatus.isAuthenticated ? Icons.CLOUD_ACTIVE : Icons.CLOUD_INACTIVE;
      return routeEntry(APP_CLOUD_ZELVO, 'Dysk Zelvo', icon, Views.ARCHIWUM_ZELVO);
    },
  },

  getPages() {
    const list: RouteEntry = { comp: ZelvoDeklaracjePage, label: 'Moje deklaracje' };
    return {
      [Views.ARCHIWUM_ZELVO]: latePage(
        `Dysk ${Config.APP_TITLE_DRIVE}`,
        Icons.CLOUD,
        async () => (await import('#lists/CloudPage')).CloudPage,
      ),
      // A computer's menu names both, however wide its window is. On a phone the list is the start page itself.
      ...(isDesktop()
        ? {
            [Views.HOME]: latePage('Start', Icons.HOME, async () => (await import('#lists/HomePage')).HomePage),
            [Views.MOJE_DEKLARACJE]: list,
          }
        : { [Views.HOME]: { ...list, icon: Icons.HOME } }),
    };
  },
  /** Where there is little room, and on an iPad, people begin with the list. */
  getHome: () => (isDesktop() && !(Config.isTablet() && DeviceUtil.isDesktopOnline()) ? Views.MOJE_DEKLARACJE : Views.HOME),
  getSettingsPages: async () => ({}),
  getToolbar: () => <BasePageSimpleToolbar>{driveButton()}</BasePageSimpleToolbar>,
  getListRoute: () => Views.MOJE_DEKLARACJE,

  getSharing: edition.getSharing,
  texts: { ofDocument: 'deklaracji', ofDocuments: 'deklaracji', sentDocument: 'Wysyłana deklaracja' },
};

function isDesktop(): boolean {
  return Config.getDeviceType() === 'desktop';
}
