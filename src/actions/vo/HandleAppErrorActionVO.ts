import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Shows the user an error of the program; a fatal one may be reported to the service. */
export class HandleAppErrorActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_HANDLE_APP_ERROR;

  constructor(
    public description: string,
    public fatal = false,
  ) {
    super(ActionsTypes.APP_HANDLE_APP_ERROR);
  }
}
