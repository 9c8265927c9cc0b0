import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Lets the user choose an audit file to make. */
export class GenerateJPKActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.GENERATE_JPK;

  constructor(
    /** The type of the action that asked for it. */
    public action: string,
  ) {
    super(ActionsTypes.GENERATE_JPK);
  }
}
