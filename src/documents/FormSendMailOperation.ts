import { ActionsTypes } from '#actions/ActionsTypes';
import { FormActions } from '#actions/FormActions';
import { Dialogs } from '#ui/Dialogs';
import { BaseFormOperation } from './BaseFormOperation';
import { BriskoActions } from './BriskoActions';

/** Lets the user mail a document, as a PDF or as a form file. */
export class FormSendMailOperation extends BaseFormOperation {
  protected override _handleAction(): void {
    const { action, form } = this;
    const isPDF = action === ActionsTypes.PDF_MAIL;
    if ((form.meta_header as any).demo) Dialogs.showNotify('Wysyłanie nie jest dostępne w wersji DEMO formularza');
    else if (isPDF && form.isExcludeForm) BriskoActions.przejdzDoBriskoDesktop(action, 'download', form);
    else FormActions.sendMail(form, isPDF ? 'pdf' : 'xml');
  }
}
