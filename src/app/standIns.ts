import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ImportMultipleFilesActionVO } from '#actions/vo/ImportMultipleFilesActionVO';
import type { SaveAndCloseNewFormActionVO } from '#actions/vo/SaveAndCloseNewFormActionVO';
import { StoreSiteDataActionVO } from '#actions/vo/StoreSiteDataActionVO';
import { ZelvoStartKreatorActionVO } from '#actions/vo/ZelvoStartKreatorActionVO';
import { AppRouter } from '#routing/AppRouter';
import { Dialogs } from '#ui/Dialogs';

/** Commands that menus and pages send already. Called after the stores are there; what they handle is left to them. */
export function registerStandIns(): void {
  const types = Object.values(ActionsTypes).filter((value) => typeof value === 'string');
  for (const type of [...types, ImportMultipleFilesActionVO, StoreSiteDataActionVO, ZelvoStartKreatorActionVO]) {
    if (AppController.hasRegisteredAction(type)) continue;
    const callback = type === ActionsTypes.SAVE_AND_CLOSE_NEW_FORM ? goOn : tellUser;
    AppController.registerActionCallback(type, callback);
  }
}

/** There is no form to save or close yet. */
function goOn({ afterPush, force, routerPush, toLowerCase, view }: SaveAndCloseNewFormActionVO): void {
  if (routerPush) AppRouter.routerPush(view, force, toLowerCase);
  afterPush?.();
}

/** A word in place of what is not there yet. */
export function tellUser(): void {
  Dialogs.showNotify('Ta funkcja jest w przygotowaniu.');
}
