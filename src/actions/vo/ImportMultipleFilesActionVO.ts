import { ActionVO } from '../ActionVO';

export class ImportMultipleFilesActionVO extends ActionVO {
  /** The event of the file input that holds the chosen files. */
  event?: any;
}
