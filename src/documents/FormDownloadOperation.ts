import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { FormDownloadEdekXMLActionVO } from '#actions/vo/FormDownloadEdekXMLActionVO';
import { FormDownloadJSONActionVO } from '#actions/vo/FormDownloadJSONActionVO';
import { FormDownloadPDFActionVO } from '#actions/vo/FormDownloadPDFActionVO';
import { FormDownloadXMLActionVO } from '#actions/vo/FormDownloadXMLActionVO';
import { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { BriskoActions } from './BriskoActions';
import { FormEditorSuccessOperation } from './FormEditorSuccessOperation';

/** Saves a document as a file of the kind that the action names. */
export class FormDownloadOperation extends FormEditorSuccessOperation {
  protected override needsSave = !Config.IS_TESTING;

  protected override async _produce(): Promise<void> {
    const { action, form } = this;
    if ((form.meta_header as any).demo) {
      Dialogs.showNotify('Pobieranie nie jest dostępne w wersji DEMO formularza');
    } else if (action === ActionsTypes.PDF_DISK && form.isExcludeForm) {
      BriskoActions.przejdzDoBriskoDesktop(action, 'download', form);
    } else {
      await AppController.handleAsyncAction(commandOf(action, form));
      return;
    }
    throw new FaultVO(FaultVO.STATUS_CANCELLED);
  }
}

function commandOf(action: string, form: DBForm): ActionVO {
  switch (action) {
    case ActionsTypes.PDF_DISK:
      return new FormDownloadPDFActionVO().assign({ form, standalone: true });
    case ActionsTypes.XML_DISK:
      return new FormDownloadXMLActionVO().assign({ form });
    case ActionsTypes.EDEK_XML_DISK:
      return new FormDownloadEdekXMLActionVO().assign({ form });
    default:
      return new FormDownloadJSONActionVO().assign({ form });
  }
}
