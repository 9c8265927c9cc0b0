import { ActionCommands } from '#actions/ActionCommands';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { DriveManager } from '#data/DriveManager';
import { ports as drivePorts } from '#drive/ports';
import { FaultVO } from '#lib/FaultVO';
import { late } from '#lib/late';

export const fetchDriveScreens = late(() => import('#account/screens'));
type Screens = Awaited<ReturnType<typeof fetchDriveScreens>>;

/** Joins what every edition's drive has: somebody logs in there, with the same forms. These are fetched when they are shown. */
export function connectAccount(): void {
  Object.assign(drivePorts, {
    showAccountForm: (...form) => showDriveScreen((screens) => screens.showAccountForm(...form)),
    showEncryptionForm: (...form) => showDriveScreen((screens) => screens.showEncryptionForm(...form)),
  } satisfies Partial<typeof drivePorts>);
  const { APP_USER_LOGIN, APP_USER_LOGOUT, APP_USER_REGISTER, APP_USER_RELOGIN } = ActionsTypes;
  AppController.registerActionCallback(APP_USER_LOGIN, () => DriveManager.i!.login());
  AppController.registerActionCallback(APP_USER_RELOGIN, () => DriveManager.i!.login());
  AppController.registerActionCallback(APP_USER_REGISTER, () => DriveManager.i!.register());
  AppController.registerActionCallback(APP_USER_LOGOUT, () => DriveManager.i!.logout());
}

/** Whoever waits for what the user does there hears that he cannot. */
export async function showDriveScreen(show: (screens: Screens) => void): Promise<void> {
  const screens = await fetchDriveScreens().catch((fault) => {
    ActionCommands.handleServiceFault(fault);
    throw new FaultVO(FaultVO.STATUS_CANCELLED);
  });
  show(screens);
}
