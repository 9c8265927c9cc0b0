import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { Utils } from '#actions/Utils';
import type { ProfileActionVO } from '#actions/vo/ProfileActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';
import { productPage } from '#texts/productPage';
import { base64encode } from '#util/conversions';
import { BriskoActions } from './BriskoActions';

/** What the entries of the application's own menu do, by their types. */
export const appCommands: Record<string, (action: any) => void> = {
  [ActionsTypes.APP_ZELVO_START]: () => AppRouter.routerPush(),
  [ActionsTypes.START_KREATOR_PIT]: () => ZelvoActions.startKreator(),
  [ActionsTypes.PROFILE_START_KREATOR]: () => ZelvoActions.startKreator(),
  [ActionsTypes.APP_MOJ_DYSK_ZELVO]: () => AppRouter.routerPush(Views.MOJE_DEKLARACJE),
  [ActionsTypes.APP_CLOUD_ZELVO]: () => AppRouter.routerPush(Views.ARCHIWUM_ZELVO),
  [ActionsTypes.APP_BAZA_FORMULARZY]: ({ searchText }: ActionVO & { searchText?: string }) => {
    const { BAZA_FORMULARZY } = Views;
    if (searchText) AppRouter.setHash(`${BAZA_FORMULARZY}?search=B64${base64encode(searchText)}`);
    else Actions.openView(BAZA_FORMULARZY);
  },
  [ActionsTypes.APP_WYPELNIJ_FORMULARZ]: () => Actions.openView(Views.BAZA_FORMULARZY),
  [ActionsTypes.APP_MOJ_DYSK]: ({ data }: ProfileActionVO) => {
    if (data) AppRouter.routerPush(DriveManager.getDriveProfileUrl(data));
    else Actions.openView(Views.MOJE_FORMULARZE);
  },
  [ActionsTypes.APP_MOJE_DOKUMENTY]: () => AppRouter.routerPush(DriveManager.getDriveProfileUrl(DataService.getCurrentProfile())),
  [ActionsTypes.APP_DOWNLOAD_DESKTOP]: () => Utils.downloadDesktopVersion(),
  [ActionsTypes.APP_SPRAWOZDANIA_FINANSOWE]: ({ type }: ActionVO) => {
    const message = 'Aby korzystać z tej funkcji, zainstaluj program na komputerze.';
    BriskoActions.przejdzDoBriskoDesktop(type, 'functionNotAviable', null, null, message);
  },
  [ActionsTypes.APP_ZELVO]: () => BriskoActions.przejdzDoZelvoOnline(null, 'menu', undefined, 'menuButtonZelvoAdvertDialog'),
  [ActionsTypes.APP_KREATORY_JPK]: ({ type }: ActionVO) => {
    if (Config.isZelvo()) Utils.navigateToURL(`${productPage('jpk')}?partner=${Utils.getPartnerAddon('b')}`);
    else BriskoActions.generateJPK(type);
  },
  [ActionsTypes.APP_IMPORT]: offerDesktop,
  [ActionsTypes.APP_EXPORT]: offerDesktop,
};

function offerDesktop({ type }: ActionVO): void {
  BriskoActions.przejdzDoBriskoDesktop(type, 'functionNotAviable');
}
