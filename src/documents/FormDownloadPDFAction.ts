import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { FormDownloadPDFActionVO } from '#actions/vo/FormDownloadPDFActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { loadDocument } from './loadDocument';
import { printPDF } from './printPDF';

/** Saves a document as a PDF file, or gives the file to be printed. */
export class FormDownloadPDFAction extends BaseAction<FormDownloadPDFActionVO> {
  override async execute(): Promise<void> {
    const { printOnly, resultFunction, standalone } = this.action;
    const form = await loadDocument<DBForm>(this.action.form);
    if (standalone && form.isFilled() && !form.temp_isEditable && form.extraData) ZelvoActions.checkEngineVersionChanged(form);
    const pdf = await printPDF(await FormActions.getXML(form), form, form.temp_symbol);
    const name = DBHelpers.generateFileName(form.title, '.pdf');
    const file = await ActionCommands.downloadFile(pdf, name, 'application/pdf', printOnly);
    this.applyResult(file);
    resultFunction?.(file);
  }
}
