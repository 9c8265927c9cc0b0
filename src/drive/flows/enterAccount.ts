import { DBHelpers } from '#model/DBHelpers';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import type { AccountManager } from '../AccountManager';
import { showOwnReturns } from './leaveAccount';

/** From now on this window holds the work of whoever is logged in; `userLogIn` when he has just done so here. */
export async function enterAccount(manager: AccountManager, userLogIn: boolean, notify: boolean | string = false): Promise<void> {
  const { account } = KavelDriveSettings;
  Object.assign(KavelDriveStatus, { account, isLost: false });
  if (account && userLogIn) DBHelpers.claimTempEditForms(account);
  await showOwnReturns();
  await manager.takeLogin(userLogIn, notify);
}
