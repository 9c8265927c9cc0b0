import { ActionsTypes } from '#actions/ActionsTypes';
import { FormActions } from '#actions/FormActions';
import { Actions } from '#core/Actions';
import { Operation } from '#lib/Operation';
import { BriskoStats } from '#log/BriskoStats';
import { StatEvents } from '#log/StatEvents';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { BriskoActions } from './BriskoActions';
import { loadDocument } from './loadDocument';

/** Copies a document, or corrects it where its kind knows corrections. */
export class FormCopyCorrectOperation extends Operation<void> {
  constructor(readonly form: DBForm) {
    super();
  }

  override async execute(): Promise<void> {
    const form = await loadDocument(this.form);
    if (form.temp_formDef?.isWizardZelvo && !form.temp_isZelvoWizard) {
      Dialogs.alert(T.cloudOpenInDesktop);
    } else if (form.extraData) {
      FormActions.duplicate(form);
    } else if (!DBForm.isSupportedBriskoDBForm(form) || form.hasFileAttachments) {
      const mode = form.isInvoiceForm || form.isExcludeForm ? 'download' : 'downloadEdit';
      BriskoActions.przejdzDoBriskoDesktop(ActionsTypes.FORM_COPY_CORRECT, mode, form);
    } else if (form.isInvoiceForm) {
      FormActions.edit(form, true);
    } else {
      await Actions.saveAndCloseNewForm('', true, false, null, false);
      openCopy(form);
    }
    this.applyResult();
  }
}

/** Until it is saved, the copy is kept like any document that is being edited. */
function openCopy(form: DBForm): void {
  const copy = DBHelpers.duplicateDBForm(form);
  DBHelpers.saveTempEditForm(copy);
  BriskoStats.trackFormEvent(StatEvents.FORM_EDITOR_NEW, form);
  AppRouter.routerPush(`editor?dbFormId=${copy.id}`);
}
