import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { FormActionVO } from '#actions/vo/FormActionVO';
import type { DBForm } from '#model/DBForm';

/** Opens a document that the office has refused; a return at that step of its wizard. */
export function mendSent(form: DBForm, step?: string): void {
  if (form.extraData && step) form.settings.unfinishedStep = step;
  AppController.handleAction(new FormActionVO(ActionsTypes.FORM_MODIFY, form));
}
