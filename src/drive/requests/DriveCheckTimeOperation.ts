import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { nowTime } from '#util/clock';
import { DriveBaseOperation } from './DriveBaseOperation';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Sees by how much the clock of this device differs from the drive's. */
export class DriveCheckTimeOperation extends DriveBaseOperation {
  constructor() {
    super(KavelDriveRoutes.API_GET_DATE, {}, { needsBearer: false });
    KavelDriveManagerConfig.serverTimeDiff = 0;
  }

  override applyResult(answer: KavelDriveResultVO): void {
    if (answer.date) KavelDriveManagerConfig.serverTimeDiff = nowTime() - answer.date * 1000;
    super.applyResult(answer);
  }
}
