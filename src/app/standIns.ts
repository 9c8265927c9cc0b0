import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import type { ActionType } from '#actions/FluxDispatcher';
import { Dialogs } from '#ui/Dialogs';

/**
 * Commands that menus and pages send and nobody carries out yet: the user hears that they are being prepared. Whoever builds
 * one takes it off the list; with the last one this file goes.
 */
export const commandsToCome: ActionType[] = [ActionsTypes.PROFILE_START_KREATOR];

export function registerStandIns(): void {
  for (const type of commandsToCome) AppController.registerActionCallback(type, tellUser);
}

/** A word in place of what is not there yet. */
function tellUser(): void {
  Dialogs.showNotify('Ta funkcja jest w przygotowaniu.');
}
