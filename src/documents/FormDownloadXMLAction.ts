import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { FormDownloadXMLActionVO } from '#actions/vo/FormDownloadXMLActionVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { Config } from '#settings/Config';
import { loadDocument } from './loadDocument';

/** Saves a document as a form file, with the files that are attached to it. */
export class FormDownloadXMLAction extends BaseAction<FormDownloadXMLActionVO> {
  override async execute(): Promise<void> {
    const { resultFunction } = this.action;
    const form = await loadDocument<DBForm>(this.action.form);
    const xml = await FormActions.getXML(form, null, false, true);
    const { XML_EXTENSION } = Config;
    const name = DBHelpers.generateFileName(form.title, `.${XML_EXTENSION}`);
    await ActionCommands.downloadFile(xml, name, `application/${XML_EXTENSION}`);
    this.applyResult(xml);
    resultFunction?.(xml);
  }
}
