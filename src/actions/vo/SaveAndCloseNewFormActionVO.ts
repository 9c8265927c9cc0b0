import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Offers to save a new form before the application moves on. */
export class SaveAndCloseNewFormActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.SAVE_AND_CLOSE_NEW_FORM;

  constructor(
    /** Where to go afterwards; the default route when empty. */
    public view = '',
    public force = true,
    public toLowerCase = false,
    public afterPush: (() => void) | null = null,
    /** Off: stays on the page. */
    public routerPush = true,
    public showQuestion = true,
  ) {
    super(ActionsTypes.SAVE_AND_CLOSE_NEW_FORM);
  }
}
