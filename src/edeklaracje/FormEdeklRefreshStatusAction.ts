import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { FormEdeklRefreshStatusActionVO } from '#actions/vo/FormEdeklRefreshStatusActionVO';
import { DBForm } from '#model/DBForm';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';

const NOTICE = 5000;

/** The user wants to know at once how the sending of a form stands. */
export class FormEdeklRefreshStatusAction extends BaseAction<FormEdeklRefreshStatusActionVO> {
  override execute(): void {
    const form: DBForm = this.action.form;
    const what = form.isJPKform ? 'pliku JPK' : 'e-Deklaracji';
    if (!DBForm.isUPOUpdatableDBForm(form)) {
      Dialogs.showNotify(format(T.updateUPOnotifyNotAvailable, what), { style: MessageStyle.STYLE_ERROR, time: NOTICE });
      return;
    }
    Dialogs.showNotify(format(T.updateUPOnotify, what), { time: NOTICE });
    FormActions.edeklUpdateUPO();
  }
}
