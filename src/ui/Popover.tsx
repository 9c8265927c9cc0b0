import type { ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { BasePopover, type BasePopoverProps } from './BasePopover';
import { Icon } from './Icon';
import { labels } from './labels';
import type { UIComponentProps } from './UIComponent';

export interface PopoverProps {
  /** With a small close icon at the top right. */
  closable?: boolean;
}

/** A plain box at its target; Escape or a press outside closes it. */
export class Popover<P = object, S = object> extends BasePopover<P & PopoverProps, S> {
  static override defaultProps: Partial<PopoverProps & BasePopoverProps & UIComponentProps> = {
    ...BasePopover.defaultProps,
    maxSizeMargin: 10,
  };

  renderChildren(): ReactNode {
    return this.props.children;
  }

  override render(): ReactNode {
    return (
      <div {...this._getValidProps()} className={this.getClassName('Popover')}>
        {this.props.closable && (
          <div className="closeIconWrapper">
            <Icon
              className="rightIcon"
              size={S.iconSizeSmall}
              icon={Icons.CLOSE}
              aria-label={labels.close}
              onClick={this.cancel}
            />
          </div>
        )}
        {this.renderChildren()}
      </div>
    );
  }
}
