import { CryptoUtil } from '#data/CryptoUtil';
import { notedIds, readNote, sendAgain } from '#data/DriveNote';
import { LocalDataService } from '#data/LocalDataService';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Stats } from '#log/Stats';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { holdKey } from '../encryption/rememberedKey';
import { KavelDriveActions } from '../KavelDriveActions';
import type { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import type { KavelDriveManager } from '../KavelDriveManager';
import { ports } from '../ports';
import { DriveLockAccountOperation } from '../requests/DriveLockAccountOperation';
import { DriveUnlockAccountOperation } from '../requests/DriveUnlockAccountOperation';
import { ZelvoCloudStatEvents } from '../ZelvoCloudStatEvents';
import { AccountFlow } from './AccountFlow';

const ENCRYPTED = 'Konto użytkownika już jest zaszyfrowane. Dane zostały zsynchronizowane.';

/** The user chooses a password without which nobody, the drive included, can read his returns there. */
export class DriveHandleEncrypt extends AccountFlow<boolean, KavelDriveManager> {
  override async execute(): Promise<void> {
    if (!(await this.manager.synchronize(false))) {
      Dialogs.showNotify('Błąd pobierania danych z Dysku Zelvo', { style: MessageStyle.STYLE_ERROR });
      this.applyCancel();
    } else if (KavelDriveSettings.isEncrypted()) {
      Dialogs.alert(ENCRYPTED);
      this.applyCancel();
    } else await ports.showEncryptionForm(this.propsOf(KavelDriveActions.ENCRYPT));
  }

  /** Tells whether the drive has everything enciphered by now. */
  protected override async send({ password, rememberPassword }: KavelDriveLoginRegisterVO): Promise<boolean> {
    const { manager } = this;
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_ENCRYPT_SUBMIT);
    Dialogs.waitShow('Szyfrowanie');
    try {
      await new DriveLockAccountOperation().asyncExecute();
      // What other devices have sent until now is enciphered with the rest.
      await manager.synchronize(false);
      await holdKey(CryptoUtil.getPBKDF2Key(password, CryptoUtil.SALT), rememberPassword);
      const own = notedIds().filter((id) => readNote(id)?.account === KavelDriveStatus.account);
      sendAgain(own, LocalDataService.initMemoryStorage());
      const isDone = await manager.synchronize(false);
      await new DriveUnlockAccountOperation().asyncExecute().catch((fault) => console.warn(this.name, fault));
      return isDone;
    } finally {
      Dialogs.waitHide();
    }
  }

  protected override succeed(isDone: boolean): void {
    const { CLOUD_DRIVE_ENCRYPT_FAULT, CLOUD_DRIVE_ENCRYPT_SUCCESS } = ZelvoCloudStatEvents;
    Stats.trackEvent(isDone ? CLOUD_DRIVE_ENCRYPT_SUCCESS : CLOUD_DRIVE_ENCRYPT_FAULT);
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_ENCRYPTED, null, { isEncrypted: true }));
    if (isDone) Dialogs.showNotify('Dane zapisywane na Twoim Dysku Zelvo zostały zaszyfrowane.');
    else Dialogs.showNotify('BŁĄD PODCZAS WYSYŁKI ZASZYFROWANYCH DANYCH', { style: MessageStyle.STYLE_ERROR });
    this.applyResult();
  }
}
