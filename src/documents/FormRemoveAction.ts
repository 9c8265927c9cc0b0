import { ActionsTypes } from '#actions/ActionsTypes';
import { BaseAction } from '#actions/BaseAction';
import type { FormRemoveActionVO } from '#actions/vo/FormRemoveActionVO';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { forgetCopies } from '#model/leftCopies';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';
import { BriskoActions } from './BriskoActions';

const ACKNOWLEDGED = 200;

/** Removes a document once the user has agreed, one that was sent only when he agrees twice. */
export class FormRemoveAction extends BaseAction<FormRemoveActionVO> {
  override async execute(): Promise<void> {
    const form: DBForm = this.action.form;
    if (form.isInvoiceForm) {
      const title = 'Usunięcie faktury dostępne w desktop';
      BriskoActions.przejdzDoBriskoDesktop(ActionsTypes.ITEM_REMOVE, 'download', form, title);
      return;
    }
    const service = DataService.getItemService(form)!;
    // The browser has no bin.
    const isPermanent = this.action.permament || service.getKey() === DataService.DB_LOCAL;
    const wasSent = form.temp_edeklaracjaStatus === ACKNOWLEDGED;
    const question = format(isPermanent ? T.deleteFormPermanent : T.deleteForm, form.title);
    // Of two questions no button of the second takes the place of its opposite.
    if (!(await (isPermanent || wasSent ? Dialogs.confirmLoss(question) : Dialogs.confirm(question)))) return;
    const warning = { title: T.attention, style: MessageStyle.STYLE_ERROR };
    if (wasSent && !(await Dialogs.confirmLoss(format(T.deleteFormStatus200, form.title), warning))) return;
    await service.deleteObject(DataService.TABLE_FORMS, form, { profileId: form.profile_id, permanent: isPermanent });
    service.dbFormularze.removeItemById(form.id);
    // The copies that survive a crash would bring it back.
    await forgetCopies(form.id);
  }
}
