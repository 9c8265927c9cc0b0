import type { ReactNode, SyntheticEvent } from 'react';
import type { DBObject } from '#data/DBObject';
import { Icon } from '#ui/Icon';
import { BaseListRenderer } from './BaseListRenderer';

/** The row of a stored item. */
export class BaseItemRenderer<T extends DBObject = DBObject> extends BaseListRenderer<T> {
  /** The keyboard selects as a press does; on the selected row it opens the item. */
  override onClick(event: SyntheticEvent): void {
    const isKey = !(event.nativeEvent as MouseEvent).detail;
    if (!isKey || !this.isSelected || !this.handleMainAction()) super.onClick(event);
  }

  override renderLeft(): ReactNode {
    const { typeDef } = this.props;
    return typeDef && <Icon icon={typeDef.icon} size={24} />;
  }
}
