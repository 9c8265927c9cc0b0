import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';

/** Offers to move what is kept in the browser to the drive. */
export class ShowMoveToDriveActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.DRIVE_SHOW_MOVE_TO_DRIVE;

  constructor(public msg: string) {
    super(ActionsTypes.DRIVE_SHOW_MOVE_TO_DRIVE);
  }
}
