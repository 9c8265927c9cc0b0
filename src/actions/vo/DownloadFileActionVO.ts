import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Saves a file, or returns one that is only to be printed. */
export class DownloadFileActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.DOWNLOAD_FILE;

  constructor(
    public binary: any,
    public fileName: string,
    public mimeType = 'application/pdf',
    public printOnly = false,
  ) {
    super(ActionsTypes.DOWNLOAD_FILE);
  }
}
