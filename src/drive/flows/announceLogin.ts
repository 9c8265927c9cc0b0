import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { KavelDriveManager } from '../KavelDriveManager';

/** The user is logged in from now on. */
export function announceLogin(manager: KavelDriveManager, userLogIn: boolean): void {
  manager.isAuthenticated = true;
  AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_LOGGED, null, { userLogIn }));
}
