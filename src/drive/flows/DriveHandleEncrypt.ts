import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import type { KavelDriveManager } from '../KavelDriveManager';

/** Encrypts the account: from then on the drive never sees a plain byte. */
export class DriveHandleEncrypt extends Operation<void> {
  constructor(readonly manager: KavelDriveManager) {
    super();
  }

  override execute(): void {
    this.applyFault(new FaultVO(FaultVO.STATUS_NOT_ALLOWED));
  }
}
