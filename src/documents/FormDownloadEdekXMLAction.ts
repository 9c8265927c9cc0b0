import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import type { FormDownloadEdekXMLActionVO } from '#actions/vo/FormDownloadEdekXMLActionVO';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { ZelvoService } from '#model/ZelvoService';
import { loadDocument } from './loadDocument';

/** Saves the official e-declaration of a document as a file. */
export class FormDownloadEdekXMLAction extends BaseAction<FormDownloadEdekXMLActionVO> {
  override async execute(): Promise<void> {
    const { resultFunction } = this.action;
    const form = await loadDocument<DBForm>(this.action.form);
    const { xml } = await ZelvoService.edekGenerate(form);
    await ActionCommands.downloadFile(xml, DBHelpers.generateFileName(form.title, '.xml'), 'application/xml');
    this.applyResult(xml);
    resultFunction?.(xml);
  }
}
