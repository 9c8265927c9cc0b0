import { lazy, Suspense } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ShowCloudRegisterLoginDialog2ActionVO } from '#actions/vo/ShowCloudRegisterLoginDialog2ActionVO';
import { ShowCloudRegisterLoginDialogActionVO } from '#actions/vo/ShowCloudRegisterLoginDialogActionVO';
import type { ShowMoveToDriveActionVO } from '#actions/vo/ShowMoveToDriveActionVO';
import { ports as documentPorts } from '#documents/ports';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { ports as drivePorts } from '#drive/ports';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { ports as wizardPorts } from '#kreator/ports';
import { FaultVO } from '#lib/FaultVO';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { Views } from '#settings/Views';

const { APP_USER_ACCOUNT, APP_USER_LOGIN, APP_USER_LOGOUT, APP_USER_OLVAR_CONNECT, APP_USER_REGISTER, APP_USER_RELOGIN } =
  ActionsTypes;
const { DRIVE_SHOW_MOVE_TO_DRIVE } = ActionsTypes;

/** Without the button the toolbars do as well. */
const ZelvoCloud = lazy(async () => {
  const screens = await import('#drive/ZelvoCloud').catch(() => null);
  return { default: screens?.ZelvoCloud ?? (() => null) };
});

const COMMANDS: Record<string, (manager: KavelDriveManager) => unknown> = {
  [APP_USER_ACCOUNT]: () => AppRouter.routerPush(Views.ARCHIWUM_ZELVO),
  [APP_USER_LOGIN]: (manager) => manager.login(),
  [APP_USER_LOGOUT]: (manager) => manager.logout(),
  // The account's own page joins it with the publisher's.
  [APP_USER_OLVAR_CONNECT]: async () => (await import('#account/UserApi')).UserApi.settings(),
  [APP_USER_REGISTER]: (manager) => manager.register(),
  [APP_USER_RELOGIN]: (manager) => manager.login(),
};

/** Joins the drive to the application. Its screens are fetched when they are shown. */
export function connectDrive(): void {
  Object.assign(drivePorts, {
    showAccountForm: (...form) => showScreen((screens) => screens.showAccountForm(...form)),
    showEncryptionForm: (...form) => showScreen((screens) => screens.showEncryptionForm(...form)),
  } satisfies Partial<typeof drivePorts>);
  Object.assign(documentPorts, { askToLogIn } satisfies Partial<typeof documentPorts>);
  Object.assign(wizardPorts, { driveButton } satisfies Partial<typeof wizardPorts>);

  for (const [type, command] of Object.entries(COMMANDS)) {
    AppController.registerActionCallback(type, () => command(KavelDriveManager.i!));
  }
  AppController.registerActionCallback(DRIVE_SHOW_MOVE_TO_DRIVE, moveToDrive);
  if (Config.isBrisko()) {
    AppDispatcher.addEventListener(AppEvent.APP_SHOWN, async () => (await import('#drive/moving/moveAtStart')).moveAtStart());
  }
  AppController.registerActionCallback(ShowCloudRegisterLoginDialogActionVO, ({ onClose }) =>
    showScreen((screens) => screens.showCloudRegisterLoginDialog(onClose)),
  );
  AppController.registerActionCallback(ShowCloudRegisterLoginDialog2ActionVO, offerBeforeSaving);
}

export function driveButton() {
  return (
    KavelDriveManager.isAvailable() && (
      <Suspense>
        <ZelvoCloud />
      </Suspense>
    )
  );
}

const fetchScreens = () => import('#drive/screens');

/** Whoever waits for what the user does there hears that he cannot. */
async function showScreen(show: (screens: Awaited<ReturnType<typeof fetchScreens>>) => void): Promise<void> {
  const screens = await fetchScreens().catch((error) => {
    ActionCommands.handleServiceFault(new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE, '', error));
    throw new FaultVO(FaultVO.STATUS_CANCELLED);
  });
  show(screens);
}

async function moveToDrive({ msg }: ShowMoveToDriveActionVO): Promise<void> {
  if (!Config.isZelvo()) return (await import('#drive/moving/showMoveToDrive')).showMoveToDrive(msg);
  // Whoever is logged in has on the drive what is here.
  const manager = KavelDriveManager.i!;
  await (manager.isAuthenticated ? manager.synchronize() : manager.loginRegister());
}

/** Without the question the document is stored here. */
async function askToLogIn(onClose: (save: boolean) => void): Promise<void> {
  const screens = await fetchScreens().catch(() => null);
  if (screens) screens.askToLogIn(onClose);
  else onClose(true);
}

/** The document is stored in any case. */
async function offerBeforeSaving({ onClose }: ShowCloudRegisterLoginDialog2ActionVO): Promise<void> {
  const screens = KavelDriveManager.isAvailable() && (await fetchScreens().catch(() => null));
  if (screens) screens.showCloudRegisterLoginDialog2(onClose);
  else onClose?.();
}
