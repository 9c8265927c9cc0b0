import { ActionsTypes } from '#actions/ActionsTypes';
import type { DBForm } from '#model/DBForm';
import { BaseFormOperation } from './BaseFormOperation';

/** Saves a document, on phones after a look at what is wrong with its fields. */
export class FormValidateAndSaveOperation extends BaseFormOperation {
  protected override needsSave = true;

  constructor(form: DBForm) {
    super(form, ActionsTypes.FORM_SAVE, true);
  }

  protected override _handleAction(): void {}
}
