import { ActionsTypes } from '#actions/ActionsTypes';
import { BaseAction } from '#actions/BaseAction';
import type { FormRestoreActionVO } from '#actions/vo/FormRestoreActionVO';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { ZelvoModel } from '#settings/ZelvoModel';
import { BriskoActions } from './BriskoActions';

/** Takes a document out of the bin. */
export class FormRestoreAction extends BaseAction<FormRestoreActionVO> {
  override execute(): void {
    const form: DBForm = this.action.form;
    if (form.isInvoiceForm) {
      const title = 'Przywrócenie faktury dostępne w desktop';
      BriskoActions.przejdzDoBriskoDesktop(ActionsTypes.ITEM_RESTORE, 'download', form, title);
      return;
    }
    const profileId = ZelvoModel.getCurrentItemProfileID(form);
    DataService.getItemService(form)!.restoreObject(DataService.TABLE_FORMS, form, { profileId });
  }
}
