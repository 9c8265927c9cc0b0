import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import type { FormDownloadJSONActionVO } from '#actions/vo/FormDownloadJSONActionVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { Config } from '#settings/Config';
import { JSONUtil } from '#util/JSONUtil';
import { loadDocument } from './loadDocument';

/** What differs from one automatic test to the next. */
const CHANGING = ['archived', 'deleted', 'metadata', 'profile_id', 'table', 'version'];

/** Saves the record of a document, for the makers. */
export class FormDownloadJSONAction extends BaseAction<FormDownloadJSONActionVO> {
  override async execute(): Promise<void> {
    const { resultFunction } = this.action;
    const form = await loadDocument<DBForm>(this.action.form);
    const text = write(form);
    await ActionCommands.downloadFile(text, DBHelpers.generateFileName(form.title, '.json'), 'application/json');
    this.applyResult(text);
    resultFunction?.(text);
  }
}

/** A record that cannot be written tells why. */
function write(form: DBForm): string {
  try {
    if (Config.IS_TESTING) {
      form._serializeJSONOmit.push(...CHANGING);
      form._serializeEmptyValues = true;
    }
    return JSONUtil.stringifySorted(form.serialize());
  } catch (error) {
    const message = `FormDownloadJSONAction.downloadJSON - invalid json: ${error}`;
    console.error(message);
    return message;
  }
}
