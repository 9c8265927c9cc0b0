import { BaseAction } from '#actions/BaseAction';
import type { FormPrintPDFActionVO } from '#actions/vo/FormPrintPDFActionVO';
import { FormPrintOperation } from './FormPrintOperation';

/** Prints a document; the sender hears of the end, however it was. */
export class FormPrintPDFAction extends BaseAction<FormPrintPDFActionVO> {
  override async execute(): Promise<void> {
    const { afterPrint, form } = this.action;
    try {
      await new FormPrintOperation(form).asyncExecute();
    } finally {
      afterPrint?.();
    }
  }
}
