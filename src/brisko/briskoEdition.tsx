import { latePage } from '#app/routes';
import type { Edition } from '#core/edition';
import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import { LoadDatabaseOperation } from '#data/LoadDatabaseOperation';
import { LocalDataService } from '#data/LocalDataService';
import { late } from '#lib/late';
import { Icons } from '#settings/Icons';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { AppPermissions } from './AppPermissions';
import { BriskoConfig } from './BriskoConfig';
import { briskoMenu } from './briskoMenu';
import { connectBrisko } from './connectBrisko';
import { BriskoAppContent } from './frame/BriskoAppContent';
import { BriskoLogo } from './frame/BriskoLogo';
import { BriskoPageToolbar } from './frame/BriskoPageToolbar';
import type { BriskoDriveManager } from './session/BriskoDriveManager';
import './styles.css';

/** The forms edition: forms of all kinds, kept on a drive on which several people share profiles and documents. */
export const briskoEdition: Edition = {
  storePrefix: 'brisko/',
  configure: BriskoConfig.initCustomConfig,
  connect: connectBrisko,
  async openData() {
    const service = new LocalDataService();
    DataService.addService(service, DataService.DB_LOCAL, true);
    await new LoadDatabaseOperation(service, { headerOnly: false }).asyncExecute();
    await (DriveManager.i as BriskoDriveManager).initialize();
  },

  isAllowedAction: AppPermissions.checkIsAllowedAction,

  Frame: BriskoAppContent,
  Logo: BriskoLogo,
  ...briskoMenu,

  getPages: () => ({
    [Views.MOJE_FORMULARZE]: latePage(T.myForms, Icons.FORM, async () => (await import('./pages/MyFormsPage')).MyFormsPage),
    [Views.DANE_TYMCZASOWE]: latePage(
      'Dane tymczasowe',
      Icons.DANE_TYMCZASOWE,
      async () => (await import('./pages/TempDataPage')).TempDataPage,
    ),
    [Views.MOJ_DYSK_KOSZ]: latePage(T.trash, Icons.TRASH, async () => (await import('./pages/TrashPage')).TrashPage),
  }),
  getHome: () => (KavelDriveSettings.accessToken ? Views.MOJE_FORMULARZE : Views.BAZA_FORMULARZY),
  getSettingsPages: async () => (await import('./accountPages')).accountPages(),
  getToolbar: () => <BriskoPageToolbar />,
  getListRoute: (serviceType) => (serviceType === DataService.DB_LOCAL ? Views.DANE_TYMCZASOWE : Views.MOJE_FORMULARZE),

  getSharing: late(() => import('./sharing/itemCommands')),
  texts: { ofDocument: 'formularza', ofDocuments: 'formularzy', sentDocument: 'Wysyłany formularz' },
};
