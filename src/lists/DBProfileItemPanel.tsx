import { ActionsTypes } from '#actions/ActionsTypes';
import { Actions } from '#core/Actions';
import type { DBProfile } from '#data/DBProfile';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { BaseItemPanel } from './BaseItemPanel';

/** The panel of a taxpayer profile. */
export class DBProfileItemPanel extends BaseItemPanel<DBProfile> {
  override getMenu(): MenuItemVO[] {
    const { PROFILE_MODIFY, PROFILE_REMOVE, PROFILE_SHARE } = ActionsTypes;
    return Actions.getDBProfileActions(this.props.data, [PROFILE_SHARE, PROFILE_MODIFY, PROFILE_REMOVE]);
  }

  override renderAttachments(): null {
    return null;
  }
}
