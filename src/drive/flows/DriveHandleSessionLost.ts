import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { DBHelpers } from '#model/DBHelpers';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Dialogs } from '#ui/Dialogs';
import { AsyncUtil } from '#util/AsyncUtil';
import { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import type { KavelDriveManager } from '../KavelDriveManager';
import { dropSentReturns } from './leaveAccount';

const LOST = 'Utracono połączenie z Dyskiem Zelvo. Zaloguj się ponownie';

/** The drive does not know the login any more. Unless it would disturb somebody's work, the user is asked to log in again. */
export class DriveHandleSessionLost extends Operation<void> {
  constructor(private readonly manager: KavelDriveManager) {
    super();
  }

  override async execute(): Promise<void> {
    const { manager } = this;
    Dialogs.waitHide();
    if (KavelDriveStatus.isOver()) {
      this.applyCancel();
      return;
    }
    // Known as his only as long as he is logged in.
    const isTyping = DBHelpers.getLastTempEditedForm() !== null;
    dropSentReturns();
    KavelDriveSettings.clearUserData();
    KavelDriveStatus.isLost = true;
    manager.endLogin();
    this.applyResult();
    if (isTyping) return;
    await AsyncUtil.asyncSetTimeout(1000);
    const data = new KavelDriveLoginRegisterVO();
    data.errors = [new FaultVO(FaultVO.STATUS_UNAUTHORIZED, LOST)];
    void manager.login('sessionLost', data);
  }
}
