import type { CSSProperties, ReactNode, SyntheticEvent } from 'react';
import type { DBObject } from '#data/DBObject';
import { Icon } from '#ui/Icon';
import { BaseListRenderer } from './BaseListRenderer';

/** Pixels by which an item stands further right than the one that holds it. */
const INDENT = 10;

/** The row of a stored item. */
export class BaseItemRenderer<T extends DBObject = DBObject> extends BaseListRenderer<T> {
  override getBaseStyle(): CSSProperties | null {
    const { _depth } = this.props.data;
    return _depth ? { marginLeft: _depth * INDENT } : null;
  }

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
