import { FaultVO } from '#lib/FaultVO';
import { Config } from '#settings/Config';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { bytesToBase64 } from '#util/conversions';
import type { Diff, listFor } from '../sync/decide';
import { packText } from '../transfer/transferText';
import { DriveBaseOperation } from './DriveBaseOperation';

interface DriveState {
  forms: Diff;
  /** The account is encrypted: something to try its password on, also where there are no documents yet. */
  passwordSample?: string;
}

const SAMPLE = '<data />';

/** Tells the drive what this device has and hears in what they differ. */
export class DriveGetDiffOperation extends DriveBaseOperation<DriveState> {
  constructor(list: ReturnType<typeof listFor>) {
    const key = KavelDriveSettings.TEMP_ENCRYPTION_KEY;
    super(KavelDriveRoutes.API_SYNC_FILES, {
      clientEncryption: String(Boolean(key)),
      ...(key && { passwordSample: bytesToBase64(packText(SAMPLE, key)) }),
      ...(Object.keys(list).length && { fileList: JSON.stringify({ forms: list }) }),
    });
  }

  override applyResult(answer: any): void {
    const lists = answer[Config.APP_TITLE_DRIVE];
    if (lists) super.applyResult({ forms: lists.forms ?? {}, passwordSample: answer.passwordSample });
    else this.applyFault(new FaultVO(FaultVO.STATUS_NOT_ACCEPTABLE));
  }
}
