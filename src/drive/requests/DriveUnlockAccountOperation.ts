import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { SettingsModel } from '#settings/SettingsModel';
import { DriveBaseOperation } from './DriveBaseOperation';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Lets other devices in again. Until the drive has answered the token is kept: nothing else opens the account. */
export class DriveUnlockAccountOperation extends DriveBaseOperation {
  constructor() {
    super(KavelDriveRoutes.API_UNLOCK_ACCOUNT);
  }

  override applyResult(answer: KavelDriveResultVO): void {
    SettingsModel.removeProperty('LOCK_TOKEN');
    super.applyResult(answer);
  }
}
