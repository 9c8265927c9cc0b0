import type { CSSProperties, ReactNode, SyntheticEvent } from 'react';
import type { DBObject } from '#data/DBObject';
import { Icon } from '#ui/Icon';
import { BaseListRenderer } from './BaseListRenderer';

/** Pixels by which an item stands further right than the one that holds it. */
const INDENT = 10;

/** The row of a stored item. */
export class BaseItemRenderer<T extends DBObject = DBObject> extends BaseListRenderer<T> {
  override getBaseStyle(): CSSProperties | null {
    const { _depth = 0 } = this.props.data as { _depth?: number };
    return _depth ? { marginLeft: _depth * INDENT } : null;
  }

  /** Subclasses add what is to be told of the item after its title. */
  _addCustomAttributes(_attributes: ReactNode[]): void {}

  override renderAttributes(): ReactNode {
    const attributes: ReactNode[] = [];
    this._addCustomAttributes(attributes);
    return attributes.length > 0 && <div className="element-attributes">{attributes}</div>;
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
