/*
 * Takes its data through the constructor, which must pass the type to the base class: a declared
 * field sets nothing at run time.
 */
import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';
import type { DBProfile } from './records';

/** Makes a profile current. */
export class ProfileLoadActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.PROFILE_LOAD;

  constructor(
    public profile: DBProfile,
    public showNotify = true,
  ) {
    super(ActionsTypes.PROFILE_LOAD);
  }
}
