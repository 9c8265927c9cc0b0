import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { Stats } from '#log/Stats';
import { KavelDriveActions } from '../KavelDriveActions';
import { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import { ports } from '../ports';
import { ZelvoCloudStatEvents } from '../ZelvoCloudStatEvents';

/** Asks for the password of the encrypted data, and says what was wrong with the last one. */
export class DriveGetEncryptionKeyOperation extends Operation<KavelDriveLoginRegisterVO> {
  constructor(private readonly message: string) {
    super();
  }

  override execute(): Promise<void> {
    const data = new KavelDriveLoginRegisterVO();
    if (this.message) data.errors = [new FaultVO(1, this.message)];
    return ports.showEncryptionForm({
      type: KavelDriveActions.DECRYPT,
      data,
      onClose: (submitted) => {
        if (submitted) {
          Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_DECRYPT_SUBMIT);
          this.applyResult(data);
        } else if (data.action === KavelDriveActions.DELETE_ACCOUNT) {
          this.applyFault(new FaultVO(FaultVO.STATUS_CANCELLED, '', null, false));
        } else {
          const message = 'Przerwano proces odszyfrowania danych z Dysku Zelvo';
          this.applyFault(new FaultVO(FaultVO.STATUS_DECRYPT_CANCELLED, message));
        }
      },
    });
  }
}
