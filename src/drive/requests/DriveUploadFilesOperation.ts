import { zipSync } from 'fflate';
import type { FaultVO } from '#lib/FaultVO';
import { Config } from '#settings/Config';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import type { Diff } from '../sync/decide';
import type { Package } from '../sync/Synchronisation';
import { DriveBaseOperation } from './DriveBaseOperation';
import type { KavelDriveResultVO } from './KavelDriveResultVO';

/** The drive's error code for copies that must be seen first. */
const UNSEEN = 422;
const LOCKED = 'Zapis pliku zablokowany, dokument nie może zostać nadpisany';

/** Sends records as one archive. Gives those of which the drive has copies that it does not let go unseen. */
export class DriveUploadFilesOperation extends DriveBaseOperation<Diff> {
  private readonly ids: string[];

  constructor(packages: ReadonlyMap<string, Package>) {
    const records = [...packages];
    const archive = zipSync(Object.fromEntries(records.map(([id, { content }]) => [id, content])), { level: 0 });
    super(KavelDriveRoutes.API_UPLOAD_MANY, {
      zippedFiles: new Blob([archive as Uint8Array<ArrayBuffer>]),
      fileList: JSON.stringify({ forms: Object.fromEntries(records.map(([id, { entry }]) => [id, { ...entry, id }])) }),
    });
    this.ids = [...packages.keys()];
  }

  override applyResult({ message, status }: Diff | KavelDriveResultVO): void {
    if (status === 'warning' && message) Dialogs.showNotify(String(message), { style: MessageStyle.STYLE_WARNING });
    super.applyResult({});
  }

  protected override handleFault(fault: FaultVO): void {
    const { errorCode, message, metaData } = fault.data?.response ?? {};
    if (Number(errorCode) === UNSEEN && metaData) {
      super.applyResult(metaData[Config.APP_TITLE_DRIVE]?.forms ?? {});
    } else if (String(message).includes(LOCKED) && this.ids.length === 1) super.applyResult({ [this.ids[0]]: {} });
    else super.handleFault(fault);
  }
}
