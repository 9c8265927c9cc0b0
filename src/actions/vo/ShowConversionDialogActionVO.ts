import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** A document was printed, downloaded or saved: an advert may follow. */
export class ShowConversionDialogActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_SHOW_CONVERSION_DIALOG;

  constructor(public form: DBForm) {
    super(ActionsTypes.APP_SHOW_CONVERSION_DIALOG);
  }
}
