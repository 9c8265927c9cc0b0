import { ActionsTypes } from '#actions/ActionsTypes';
import { FormActions } from '#actions/FormActions';
import { FaultVO } from '#lib/FaultVO';
import { DBForm } from '#model/DBForm';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { BaseFormOperation } from './BaseFormOperation';
import { BriskoActions } from './BriskoActions';

/** Starts the sending of a document as an e-declaration. */
export class FormEdeklOperation extends BaseFormOperation {
  protected override needsSave = true;

  constructor(form: DBForm, fromEditor = false) {
    super(form, ActionsTypes.FORM_EDEKL, fromEditor);
  }

  protected override _handleAction(): void {
    const { action, form } = this;
    const formDef = form.temp_formDef;
    if (!formDef?.id) {
      throw new FaultVO(FaultVO.STATUS_BAD_REQUEST, 'Błąd wczytywania danych do wygenerowania e-Deklaracji', formDef);
    }
    if (!DBForm.isSupportedBriskoDBForm(form)) BriskoActions.przejdzDoBriskoDesktop(action, 'downloadEdit', form);
    else if (form.temp_isZelvoWizard || !formDef.isWizardZelvo) FormActions.edeklSend(form);
    else Dialogs.alert(T.cloudOpenInDesktop);
  }
}
