import { ActionCommands } from '#actions/ActionCommands';
import { BaseAction } from '#actions/BaseAction';
import type { FormDownloadPDFEdekXMLActionVO } from '#actions/vo/FormDownloadPDFEdekXMLActionVO';
import { DBHelpers } from '#model/DBHelpers';
import { printEdekPDF } from './printPDF';

/** Saves an e-declaration, given as XML, as a PDF file. */
export class FormDownloadPDFEdekXMLAction extends BaseAction<FormDownloadPDFEdekXMLActionVO> {
  override async execute(): Promise<void> {
    const { edekXML, resultFunction, title } = this.action;
    await ActionCommands.downloadFile(await printEdekPDF(edekXML!), DBHelpers.generateFileName(title!, '.pdf'));
    this.applyResult();
    resultFunction?.(undefined);
  }
}
