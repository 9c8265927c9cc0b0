import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';
import type { DBPersonCompany } from './records';

export class ProfileAddActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.PROFILE_ADD;

  constructor(
    /** The company for which the profile is added. */
    public newProfilePerson: DBPersonCompany | null = null,
  ) {
    super(ActionsTypes.PROFILE_ADD);
  }
}
