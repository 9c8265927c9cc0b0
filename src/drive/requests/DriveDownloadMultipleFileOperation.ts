import { Config } from '#settings/Config';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import type { Diff } from '../sync/decide';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Fetches records as one archive. */
export class DriveDownloadMultipleFileOperation extends DriveBaseOperation<ArrayBuffer> {
  constructor(diff: Diff) {
    const forms = Object.fromEntries(Object.entries(diff).map(([id, entry]) => [id, { ...entry, id }]));
    const fileList = JSON.stringify({ [Config.APP_TITLE_DRIVE]: { forms } });
    super(KavelDriveRoutes.API_DOWNLOAD_MANY, { fileList }, { isArchive: true });
  }
}
