import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';
import type { DBProfile } from './records';

/** Makes a profile current and shows its documents. */
export class ProfileSelectActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.PROFILE_SELECT;

  constructor(
    public data: DBProfile,
    public redirect = true,
  ) {
    super(ActionsTypes.PROFILE_SELECT);
  }
}
