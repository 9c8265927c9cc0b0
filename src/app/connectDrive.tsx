import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ShowCloudRegisterLoginDialog2ActionVO } from '#actions/vo/ShowCloudRegisterLoginDialog2ActionVO';
import { ShowCloudRegisterLoginDialogActionVO } from '#actions/vo/ShowCloudRegisterLoginDialogActionVO';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { ZelvoCloud } from '#drive/ZelvoCloud';
import { ports as wizardPorts } from '#kreator/ports';
import { AppRouter } from '#routing/AppRouter';
import { Views } from '#settings/Views';
import { fetchDriveScreens, showDriveScreen } from './connectAccount';

/** Joins the drive of the PIT edition to the application. */
export function connectDrive(): void {
  Object.assign(wizardPorts, { driveButton } satisfies Partial<typeof wizardPorts>);
  AppController.registerActionCallback(ActionsTypes.APP_USER_ACCOUNT, () => AppRouter.routerPush(Views.ARCHIWUM_ZELVO));
  AppController.registerActionCallback(ActionsTypes.DRIVE_SHOW_MOVE_TO_DRIVE, moveToDrive);
  AppController.registerActionCallback(ShowCloudRegisterLoginDialogActionVO, ({ onClose }) =>
    showDriveScreen((screens) => screens.showCloudRegisterLoginDialog(onClose)),
  );
  AppController.registerActionCallback(ShowCloudRegisterLoginDialog2ActionVO, offerBeforeSaving);
}

export function driveButton() {
  return <ZelvoCloud />;
}

/** Whoever is logged in has on the drive what is here. */
async function moveToDrive(): Promise<void> {
  const manager = KavelDriveManager.i!;
  await (manager.isAuthenticated ? manager.synchronize() : manager.loginRegister());
}

/** The document is stored in any case. */
async function offerBeforeSaving({ onClose }: ShowCloudRegisterLoginDialog2ActionVO): Promise<void> {
  const screens = await fetchDriveScreens().catch(() => null);
  if (screens) screens.showCloudRegisterLoginDialog2(onClose);
  else onClose?.();
}
