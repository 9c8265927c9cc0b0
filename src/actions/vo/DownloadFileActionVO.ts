import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Saves a file, or returns one that is only to be printed. */
export class DownloadFileActionVO extends ActionVO {
  constructor(
    public binary: any,
    public fileName: string,
    public mimeType = 'application/pdf',
    public printOnly = false,
  ) {
    super(ActionsTypes.DOWNLOAD_FILE);
  }
}
