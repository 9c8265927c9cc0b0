import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import type { KavelDriveManager } from '../KavelDriveManager';

/** Brings the returns of this device and of the drive into step. */
export class DriveSynchronizeOperation extends Operation<void> {
  constructor(
    readonly manager: KavelDriveManager,
    _notify: boolean,
  ) {
    super();
  }

  override execute(): void {
    this.applyFault(new FaultVO(FaultVO.STATUS_NOT_ALLOWED));
  }
}
