import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Opens the dialog that reports a changed address of an office. */
export class ToolsSuggestAddressChangeActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_SUGGEST_ADDRESS_CHANGE;

  constructor(public data: any = null) {
    super(ActionsTypes.APP_SUGGEST_ADDRESS_CHANGE);
  }
}
