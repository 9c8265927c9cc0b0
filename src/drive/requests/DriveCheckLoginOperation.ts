import { FaultVO } from '#lib/FaultVO';
import { HttpStatuses } from '#settings/HttpStatuses';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Asks whether the login is still good. */
export class DriveCheckLoginOperation extends DriveBaseOperation {
  constructor() {
    super(KavelDriveRoutes.API_CHEK_AUTH);
  }

  /** The drive may answer in good form that it is not. */
  override applyResult(answer: KavelDriveResultVO): void {
    if (answer.status === 'ok') super.applyResult(answer);
    else this.handleFault(new FaultVO(HttpStatuses.UNAUTHORIZED, answer.message));
  }
}
