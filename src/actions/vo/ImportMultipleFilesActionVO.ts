import { ActionVO } from '../ActionVO';

export class ImportMultipleFilesActionVO extends ActionVO {
  declare readonly type: 'ImportMultipleFilesActionVO';
  /** The event of the file input that holds the chosen files. */
  event?: any;
}
