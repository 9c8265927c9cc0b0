import { BaseAction } from '#actions/BaseAction';
import type { FormGetXMLActionVO } from '#actions/vo/FormGetXMLActionVO';
import { FormGetXMLOperation } from '#model/FormGetXMLOperation';

/** Gives the form file of a document. */
export class FormGetXMLAction extends BaseAction<FormGetXMLActionVO> {
  override async execute(): Promise<void> {
    const { form, ignoreDates, loadFileAttachments, resultFunction } = this.action;
    const write = new FormGetXMLOperation(form, ignoreDates, loadFileAttachments, resultFunction);
    this.applyResult(await write.asyncExecute());
  }
}
