import { FaultVO } from '#lib/FaultVO';
import { Config } from '#settings/Config';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import type { Diff, listFor } from '../sync/decide';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Tells the drive what this device has and hears in what they differ. */
export class DriveGetDiffOperation extends DriveBaseOperation<Diff> {
  constructor(list: ReturnType<typeof listFor>) {
    super(KavelDriveRoutes.API_SYNC_FILES, {
      clientEncryption: String(Boolean(KavelDriveSettings.TEMP_ENCRYPTION_KEY)),
      ...(Object.keys(list).length && { fileList: JSON.stringify({ forms: list }) }),
    });
  }

  override applyResult(answer: any): void {
    const lists = answer[Config.APP_TITLE_DRIVE];
    if (lists) super.applyResult(lists.forms ?? {});
    else this.applyFault(new FaultVO(FaultVO.STATUS_NOT_ACCEPTABLE));
  }
}
