import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { SettingsModel } from '#settings/SettingsModel';
import { UIDUtil } from '#util/UIDUtil';
import { DriveBaseOperation } from './DriveBaseOperation';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** Keeps other devices out of the account. Every later request carries the token that lets this one in. */
export class DriveLockAccountOperation extends DriveBaseOperation {
  constructor(private readonly lockToken = UIDUtil.createUID()) {
    super(KavelDriveRoutes.API_LOCK_ACCOUNT, { token: lockToken });
  }

  override applyResult(answer: KavelDriveResultVO): void {
    SettingsModel.setProperty('LOCK_TOKEN', this.lockToken);
    super.applyResult(answer);
  }
}
