import type { MouseEvent, ReactNode } from 'react';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { labels } from '#ui/labels';
import { Popover } from '#ui/Popover';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { UIComponent, type UIComponentProps } from '#ui/UIComponent';
import { HelpIconPlacement } from './HelpIconPlacement';

interface HelpPopoverIconProps {
  /** The help itself. */
  message?: ReactNode;
  /** Stands before the icon. */
  label?: string;
  icon?: string;
  iconSize?: number;
  /** The side on which the help opens, and the same on phones. */
  placement?: string;
  placementMobi?: string;
  closable?: boolean;
}

const { H_CENTER, H_LEFT_OUTSIDE, H_RIGHT_OUTSIDE, V_BOTTOM_OUTSIDE, V_MIDDLE, V_TOP_OUTSIDE } = PopupManagerPosition;

const POSITIONS: Record<string, { posH: string; posV: string }> = {
  [HelpIconPlacement.right]: { posH: H_RIGHT_OUTSIDE, posV: V_MIDDLE },
  [HelpIconPlacement.left]: { posH: H_LEFT_OUTSIDE, posV: V_MIDDLE },
  [HelpIconPlacement.top]: { posH: H_CENTER, posV: V_TOP_OUTSIDE },
  [HelpIconPlacement.bottom]: { posH: H_CENTER, posV: V_BOTTOM_OUTSIDE },
};

/** An icon that opens a help text beside it. */
export class HelpPopoverIcon extends UIComponent<HelpPopoverIconProps> {
  static override defaultProps: Partial<HelpPopoverIconProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    icon: Icons.HELP,
    iconSize: 16,
    placement: HelpIconPlacement.right,
    placementMobi: HelpIconPlacement.bottom,
    closable: true,
  };

  override render() {
    const { icon, iconSize, label } = this.props;
    return (
      <div className={this.getClassName('HelpIcon')} data-testid="helpIcon">
        {label && <span className="helpLabel">{label}</span>}
        <Icon icon={icon} size={iconSize} aria-label={label ? undefined : 'Pomoc'} onClick={this._open} />
      </div>
    );
  }

  override dispose(): void {
    super.dispose();
    this._close();
  }

  private readonly _open = (event: MouseEvent<HTMLElement>): void => {
    const { closable, message, onClick, placement, placementMobi } = this.props;
    if (onClick) {
      onClick(event);
      return;
    }
    event.stopPropagation();
    const side = Config.isMobile() ? placementMobi : placement;
    PopupManager.instance?.addOverlay(
      <Popover className="HelpIcon-popover" {...(POSITIONS[side!] ?? POSITIONS.top)}>
        {closable && (
          <div className="HelpIcon-popover-close">
            <Icon icon={Icons.CLOSE} size={12} aria-label={labels.close} onClick={this._close} />
          </div>
        )}
        <div className="HelpIcon-popover-content">{message}</div>
      </Popover>,
      event.currentTarget,
      this.uid,
    );
  };

  private readonly _close = (): void => {
    if (PopupManager.instance?.hasOverlay(this.uid)) PopupManager.instance.removeOverlay(this.uid);
  };
}
