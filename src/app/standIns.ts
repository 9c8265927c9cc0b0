import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import type { ActionCallback, ActionType } from '#actions/FluxDispatcher';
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
import { ZelvoActions } from '#actions/ZelvoActions';
import { Dialogs } from '#ui/Dialogs';

/** Commands of features that are still to come: the user hears that they are being prepared. */
const TOLD: ActionType[] = [
  // The desktop program, other products and editions
  PobierzZelvoDesktopActionVO,
  PrzejdzDoBriskoActionVO,
  PrzejdzDoBriskoDesktopActionVO,
  PrzejdzDoLotwenOnlineActionVO,
  PrzejdzDoZelvoMobileActionVO,
  PrzejdzDoZelvoOnlineActionVO,
  PrzejdzDoZelvoPlatnikaActionVO,
  ActionsTypes.GENERATE_JPK,
  ActionsTypes.PROFILE_ADD_FORM,
  ActionsTypes.PROFILE_START_KREATOR,

  // Attachments, documents that are no forms
  ActionsTypes.FORM_ADD_ATTACHMENT,
  ActionsTypes.FORM_REMOVE_ATTACHMENT,
  ActionsTypes.FORM_SELECT_ATTACHMENT,
  ActionsTypes.ITEM_ATTACHMENT_ADD,
  ActionsTypes.ITEM_ATTACHMENT_UPDATE,

  // The account
  ActionsTypes.APP_USER_OLVAR_CONNECT,
];

const nothing = () => {};

/**
 * Commands that menus and pages send and nobody carries out yet, with what happens meanwhile. Whoever builds one takes it off
 * the list; with the last one this file goes.
 */
export const commandsToCome = new Map<ActionType, ActionCallback>([
  ...TOLD.map((type) => [type, tellUser] as const),
  [PrzejdzDoZelvoDesktopActionVO, offerWizard],
  [ShowAdvertDialogActionVO, nothing],
  [ShowBusinessAdvertActionVO, nothing],
  [ActionsTypes.APP_SHOW_CONVERSION_DIALOG, nothing],
]);

export function registerStandIns(): void {
  for (const [type, callback] of commandsToCome) AppController.registerActionCallback(type, callback);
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
