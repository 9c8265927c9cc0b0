import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import type { FormDownloadJSONActionVO } from '#actions/vo/FormDownloadJSONActionVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { loadDocument } from './loadDocument';
import { writeRecord } from './writeRecord';

/** Saves the record of a document, for the makers. */
export class FormDownloadJSONAction extends BaseAction<FormDownloadJSONActionVO> {
  override async execute(): Promise<void> {
    const { resultFunction } = this.action;
    const form = await loadDocument<DBForm>(this.action.form);
    const text = writeRecord(form);
    await ActionCommands.downloadFile(text, DBHelpers.generateFileName(form.title, '.json'), 'application/json');
    this.applyResult(text);
    resultFunction?.(text);
  }
}
