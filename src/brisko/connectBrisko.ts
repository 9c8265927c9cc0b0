import { createElement } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import type { ShowMoveToDriveActionVO } from '#actions/vo/ShowMoveToDriveActionVO';
import { Actions } from '#core/Actions';
import { profileDialogs } from '#core/profileDialogs';
import { DataService } from '#data/DataService';
import { DriveManager } from '#data/DriveManager';
import { ports as documentPorts } from '#documents/ports';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { fetchPart } from '#lib/late';
import { fetchRows } from '#lists/lateRows';
import { ports as modelPorts } from '#model/ports';
import { Views } from '#settings/Views';
import { PopupManager } from '#ui/PopupManager';
import { AppPermissions } from './AppPermissions';
import { UserApi } from './account/UserApi';
import { DriveApi } from './api/DriveApi';
import { moveAtStart } from './moving/moveAtStart';
import { BriskoDriveManager } from './session/BriskoDriveManager';

/** Joins what only the forms edition has: accounts, taxpayers' profiles on the drive, and documents that are shared there. */
export function connectBrisko(): void {
  new BriskoDriveManager();
  // Its documents lie on the drive, and its first page lists them.
  fetchRows().catch(() => {});
  AppController.registerActionCallback(ActionsTypes.DRIVE_SHOW_MOVE_TO_DRIVE, async ({ msg }: ShowMoveToDriveActionVO) =>
    (await fetchPart(() => import('./moving/showMoveToDrive'))).showMoveToDrive(msg),
  );
  // The account's own page joins it with the publisher's.
  AppController.registerActionCallback(ActionsTypes.APP_USER_OLVAR_CONNECT, () => UserApi.settings());
  AppController.registerActionCallback(ActionsTypes.APP_USER_ACCOUNT, () =>
    Actions.openView(`${Views.USTAWIENIA}?view=${Views.APP_SETTINGS_ACCOUNT}`),
  );
  AppDispatcher.addEventListener(AppEvent.APP_SHOWN, moveAtStart);
  Object.assign(documentPorts, { askToLogIn } satisfies Partial<typeof documentPorts>);
  Object.assign(modelPorts, {
    downloadAttachment: (attachment) => DriveApi.attachmentsDownload(attachment),
  } satisfies Partial<typeof modelPorts>);
  AppDispatcher.addEventListener(AppEvent.DB_PROFILE_LOADED, ({ payload }) => {
    AppPermissions.profile = payload.profile;
  });
  AppDispatcher.addEventListener(AppEvent.DB_INITIALIZED, () => {
    AppPermissions.profile = DataService.getCurrentProfile();
    AppPermissions.user = DriveManager.getUser();
  });
  connectProfiles();
}

/** Without the question the document is stored here. */
async function askToLogIn(onClose: (save: boolean) => void): Promise<void> {
  const screen = await import('./moving/askToLogIn').catch(() => null);
  if (screen) screen.askToLogIn(onClose);
  else onClose(true);
}

/** Taxpayers' profiles: a dialog that cannot be fetched counts as closed, and the user hears why. */
function connectProfiles(): void {
  profileDialogs.addModify = (profile, adding, onClose, addButtonLabel) => {
    fetchPart(() => import('./profiles/showProfileDialog')).then(
      ({ showProfileDialog }) => showProfileDialog(profile, adding, onClose, addButtonLabel),
      (fault) => {
        ActionCommands.handleServiceFault(fault);
        onClose(null);
      },
    );
  };
  profileDialogs.share = async (profile, afterChange) => {
    const { shareItem } = await fetchPart(() => import('./sharing/itemCommands'));
    shareItem(profile, () => afterChange(profile));
  };
  profileDialogs.manage = async () => {
    const { ProfileChooserDialog } = await fetchPart(() => import('./profiles/ProfileChooserDialog'));
    PopupManager.instance?.addOverlay(createElement(ProfileChooserDialog), null, 'ProfileChooserDialog');
  };
  documentPorts.assignProfile = (item, onResult, onFault) => {
    fetchPart(() => import('./profiles/ProfileAssignCompanyOperation'))
      .then(({ ProfileAssignCompanyOperation }) => new ProfileAssignCompanyOperation(item).asyncExecute())
      .then(onResult, onFault);
  };
}
