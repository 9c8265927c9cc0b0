import type { FaultVO } from '#lib/FaultVO';
import { HttpStatuses } from '#settings/HttpStatuses';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Ends the login on the drive, which may have ended already. */
export class DriveLogoutOperation extends DriveBaseOperation<void> {
  constructor() {
    super(KavelDriveRoutes.API_LOGOUT);
  }

  protected override handleFault(fault: FaultVO): void {
    if (fault.status === HttpStatuses.UNAUTHORIZED) this.applyResult();
    else super.handleFault(fault);
  }
}
