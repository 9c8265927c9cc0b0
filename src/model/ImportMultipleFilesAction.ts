import { BaseAction } from '#actions/BaseAction';
import type { ImportMultipleFilesActionVO } from '#actions/vo/ImportMultipleFilesActionVO';
import { ImportMultipleFilesOperation } from './ImportMultipleFilesOperation';

/** Imports the files that were chosen in a file input. */
export class ImportMultipleFilesAction extends BaseAction<ImportMultipleFilesActionVO> {
  override execute(): void {
    new ImportMultipleFilesOperation(this.action.event).execute();
  }
}
