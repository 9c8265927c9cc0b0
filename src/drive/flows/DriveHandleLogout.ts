import { reload } from '#core/reload';
import { LocalDataService } from '#data/LocalDataService';
import { Operation } from '#lib/Operation';
import { Stats } from '#log/Stats';
import { Config } from '#settings/Config';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { Journal } from '#util/Journal';
import type { AccountManager } from '../AccountManager';
import { DriveLogoutOperation } from '../requests/DriveLogoutOperation';
import { ZelvoCloudStatEvents } from '../ZelvoCloudStatEvents';
import { dropSentReturns } from './leaveAccount';

const DRIVE = Config.APP_TITLE_DRIVE;
const RISK = `Trwa synchronizacja danych z Dyskiem ${DRIVE}. Wylogowanie w tym momencie może spowodować <strong>utratę danych!</strong> Poczekaj na zakończenie synchronizacji z Dyskiem ${DRIVE}`;

/** Logs the user out. What the account keeps only in memory here goes with the page. */
export class DriveHandleLogout extends Operation<void> {
  constructor(private readonly manager: AccountManager) {
    super();
  }

  override async execute(): Promise<void> {
    const { manager } = this;
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_LOGOUT_SUBMIT);
    if (manager.isSynchronizing) {
      const options = { title: 'UWAGA', ok: T.ok, no: 'Ryzykuję (wyloguj)', style: MessageStyle.STYLE_ERROR };
      if ((await Dialogs.confirm(RISK, options)) !== false) {
        this.applyCancel();
        return;
      }
    } else if (manager.isWorkingHard) {
      console.warn(this.name, T.taskUnfinished);
      this.applyCancel();
      return;
    }
    // The login ends here also when the drive does not answer.
    const fault = await new DriveLogoutOperation().asyncExecute().catch((reason) => reason);
    // Another window was faster, and somebody else may be logged in by now.
    if (KavelDriveStatus.isOver()) {
      this.applyCancel();
      return;
    }
    // biome-ignore lint/correctness/useHookAtTopLevel: no hook, for all its name
    const mustReload = LocalDataService.useMemStorage() || manager.isSynchronizing;
    dropSentReturns();
    KavelDriveSettings.clearUserData();
    // Who has left of his own accord is not told at the next start that the connection was lost.
    KavelDriveSettings.kvdEnabled = false;
    manager.isSynchronizing = false;
    manager.isWorkingHard = false;
    manager.endLogin({ userLogIn: false });
    // What is typed here is his until the page begins anew.
    if (mustReload) manager.ignoreOtherWindows();
    else KavelDriveStatus.account = null;
    // A browser that is killed now must not hold his login again.
    await Journal.kept();
    if (mustReload) reload();
    else Dialogs.showNotify(`Wylogowano z Dysku ${DRIVE}`);
    if (fault) this.applyFault(fault);
    else this.applyResult();
  }
}
