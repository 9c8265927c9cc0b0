import { FormActions } from '#actions/FormActions';
import { ZelvoActions } from '#actions/ZelvoActions';
import { Actions } from '#core/Actions';
import { CookieConfig } from '#core/CookieConfig';
import { InitPartnerOperation } from '#core/InitPartnerOperation';
import { LoadVersionXmlOperation } from '#core/LoadVersionXmlOperation';
import { ZelvoLogo } from '#core/logos';
import { ZelvoAppContent } from '#core/ZelvoAppContent';
import { DataService } from '#data/DataService';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { LoadDatabaseOperation } from '#data/LoadDatabaseOperation';
import { LoadGminaOperation } from '#data/LoadGminaOperation';
import { LoadOPPDefOperation } from '#data/LoadOPPDefOperation';
import { LocalDataService } from '#data/LocalDataService';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { KavelID } from '#edeklaracje/assistant/KavelID';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { BriskoGraylogConfig } from '#log/BriskoGraylogConfig';
import { InitAppStatsOperation } from '#log/InitAppStatsOperation';
import { LogUtil } from '#log/LogUtil';
import { BriskoCollections } from '#model/BriskoCollections';
import { DBFile } from '#model/DBFile';
import { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { Config } from '#settings/Config';
import { ZelvoConfig } from '#settings/ZelvoConfig';
import { ZelvoModel } from '#settings/ZelvoModel';
import { PopupManager } from '#ui/PopupManager';
import { AsyncUtil } from '#util/AsyncUtil';
import { BaseApp } from './BaseApp';
import { connectFeatures } from './connectFeatures';
import { registerDataTypes } from './dataTypes';
import { initZelvoRoutes } from './zelvoRoutes';

const START_WIZARD_AFTER = 300;
/** How long the start waits for something that it can do without. */
const PATIENCE = 10_000;

/** The PIT edition. */
export class ZelvoApp extends BaseApp {
  override initCustomConfig(): void {
    ZelvoConfig.initCustomConfig();
    BriskoGraylogConfig.init(CookieConfig.ANALYTICS_STORAGE);
    ZelvoConfig.initServers();
  }

  override async initializeApplication(): Promise<void> {
    try {
      registerDataTypes();
      Actions.init();
      connectFeatures();
      Config.APP_CONTENT = <ZelvoAppContent />;
      Config.APP_LOGO = <ZelvoLogo />;
      PopupManager.useHasher = true;
      await new InitPartnerOperation().asyncExecute();
      const versionFile = new LoadVersionXmlOperation().asyncExecute();
      const catalogue = new LoadCollectionOperation(BriskoCollections.instance.defDruki).asyncExecute();
      const lists = Promise.all([inTime(loadOrganisations()), catalogue]);
      // The first page is fetched and the frame drawn while these are on their way.
      initZelvoRoutes();
      this.renderApp();
      await lists;
      await new InitAppStatsOperation(() => ZelvoModel.getUserID()).asyncExecute();
      this.onAppInitialized();
      await this.initDataService();
      await versionFile;
      this.showFirstPage();
      this.afterShow();
      // The page is seen before anything lies over it.
      await AsyncUtil.nextPaint();
      await this.showStartNotifications();
    } catch (error) {
      this.handleStartError('ZelvoApp.initializeApplication error', error);
    }
  }

  async initDataService(): Promise<void> {
    DataService.COLLECTION_CLASSES = {
      forms: DBForm,
      person_company: DBPersonCompany,
      profiles: DBProfile,
      users: DBUser,
      files: DBFile,
    };
    DriveManager.i = new KavelDriveManager();
    const service = new LocalDataService();
    DataService.addService(service, DataService.DB_LOCAL, true);
    await new LoadDatabaseOperation(service, { headerOnly: false }).asyncExecute();
  }

  override showFirstPage(): void {
    super.showFirstPage();
    if (Config.TWOJEPIT_ADVERT || Config.DORVIK) {
      setTimeout(() => ZelvoActions.startKreator(null, false, false, Config.TWOJEPIT_ADVERT), START_WIZARD_AFTER);
    }
    if (Config.PITOP) {
      const def = BriskoCollections.instance.defDruki.getItemById(DBFormDef.PITOP);
      if (def) FormActions.create(def);
    }
  }

  override onUnloadApp(event: BeforeUnloadEvent): void {
    const drive = DriveManager.i;
    const isDirty =
      ZelvoControllerState.kreator?.realForm?.unsaved || ZelvoModel._tempLastFormEdit?.unsaved || drive?.isSynchronizing;
    if (!drive?.isWorkingHard && (!isDirty || KavelID.IS_RUNNING || Config.NATIVE_SHELL)) {
      super.onUnloadApp(event);
      return;
    }
    LogUtil.saveLogs();
    event.preventDefault();
  }
}

/** The organisations of the link that opened the application, else all of the list. */
async function loadOrganisations(): Promise<void> {
  await new LoadOPPDefOperation().asyncExecute();
  await new LoadGminaOperation().asyncExecute();
}

function inTime(step: Promise<unknown>): Promise<unknown> {
  return Promise.race([step, AsyncUtil.asyncSetTimeout(PATIENCE)]);
}
