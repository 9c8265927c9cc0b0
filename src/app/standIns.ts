import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import type { ActionCallback, ActionType } from '#actions/FluxDispatcher';
import { GenerateAndOpenZusDraFormActionVO } from '#actions/vo/GenerateAndOpenZusDraFormActionVO';
import { PobierzZelvoDesktopActionVO } from '#actions/vo/PobierzZelvoDesktopActionVO';
import { PrzejdzDoBriskoActionVO } from '#actions/vo/PrzejdzDoBriskoActionVO';
import { PrzejdzDoBriskoDesktopActionVO } from '#actions/vo/PrzejdzDoBriskoDesktopActionVO';
import { PrzejdzDoLotwenOnlineActionVO } from '#actions/vo/PrzejdzDoLotwenOnlineActionVO';
import { PrzejdzDoZelvoDesktopActionVO } from '#actions/vo/PrzejdzDoZelvoDesktopActionVO';
import { PrzejdzDoZelvoMobileActionVO } from '#actions/vo/PrzejdzDoZelvoMobileActionVO';
import { PrzejdzDoZelvoOnlineActionVO } from '#actions/vo/PrzejdzDoZelvoOnlineActionVO';
import { PrzejdzDoZelvoPlatnikaActionVO } from '#actions/vo/PrzejdzDoZelvoPlatnikaActionVO';
import { ShowAdvertDialogActionVO } from '#actions/vo/ShowAdvertDialogActionVO';
import { ShowBusinessAdvertActionVO } from '#actions/vo/ShowBusinessAdvertActionVO';
import { ShowCloudRegisterLoginDialog2ActionVO } from '#actions/vo/ShowCloudRegisterLoginDialog2ActionVO';
import { ShowCloudRegisterLoginDialogActionVO } from '#actions/vo/ShowCloudRegisterLoginDialogActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { Dialogs } from '#ui/Dialogs';

/** Commands of features that are still to come, and of which the user need not hear. */
const SILENT: ActionType[] = [
  ActionsTypes.APP_SHOW_CONVERSION_DIALOG,
  ShowAdvertDialogActionVO,
  ShowBusinessAdvertActionVO,
  ShowCloudRegisterLoginDialogActionVO,
];

/** Those that have no type of `ActionsTypes`. */
const COMING: ActionType[] = [
  GenerateAndOpenZusDraFormActionVO,
  PobierzZelvoDesktopActionVO,
  PrzejdzDoBriskoActionVO,
  PrzejdzDoBriskoDesktopActionVO,
  PrzejdzDoLotwenOnlineActionVO,
  PrzejdzDoZelvoMobileActionVO,
  PrzejdzDoZelvoOnlineActionVO,
  PrzejdzDoZelvoPlatnikaActionVO,
];

/** Commands that menus and pages send already. Called after the stores are there; what they handle is left to them. */
export function registerStandIns(): void {
  register(ShowCloudRegisterLoginDialog2ActionVO, ({ onClose }: ShowCloudRegisterLoginDialog2ActionVO) => onClose?.());
  register(PrzejdzDoZelvoDesktopActionVO, offerWizard);
  for (const type of SILENT) register(type, () => {});
  const types = Object.values(ActionsTypes).filter((value) => typeof value === 'string');
  for (const type of [...COMING, ...types]) register(type, tellUser);
}

function register(type: ActionType, callback: ActionCallback): void {
  if (!AppController.hasRegisteredAction(type)) AppController.registerActionCallback(type, callback);
}

/** The offer of the program on the computer also leads to the wizard. */
function offerWizard({ formDef }: PrzejdzDoZelvoDesktopActionVO): void {
  if (formDef?.isWizardZelvoOnline) ZelvoActions.startKreator(null, false, false, false, formDef.wizardZelvoRok);
  else tellUser();
}

/** A word in place of what is not there yet. */
export function tellUser(): void {
  Dialogs.showNotify('Ta funkcja jest w przygotowaniu.');
}
