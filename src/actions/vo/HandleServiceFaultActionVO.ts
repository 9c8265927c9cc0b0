import type { FaultVO } from '#lib/FaultVO';
import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Shows the user why a request failed. */
export class HandleServiceFaultActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_HANDLE_SERVICE_FAULT;

  constructor(
    public override fault: FaultVO,
    public showDialog = true,
    /** In debug mode, adds the details of the fault. */
    public debugMessage = true,
  ) {
    super(ActionsTypes.APP_HANDLE_SERVICE_FAULT);
  }
}
