import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Shows a picture that explains a field. */
export class ShowHelpImageActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_SHOW_HELP_IMAGE;

  constructor(
    public title = '',
    public src = '',
  ) {
    super(ActionsTypes.APP_SHOW_HELP_IMAGE);
  }
}
