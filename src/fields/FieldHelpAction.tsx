import { createRef, type SyntheticEvent } from 'react';
import { AppController } from '#actions/AppController';
import { ShowHelpImageActionVO } from '#actions/vo/ShowHelpImageActionVO';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { Markup } from '#ui/Markup';
import { Popover } from '#ui/Popover';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { ViewComponent } from '#ui/ViewComponent';
import { FieldAction } from './FieldAction';

/** A text with markup, or a text with a title, or a picture. */
export type Help =
  | string
  | {
      /** "div" in the page, "img" a picture, anything else in a popover. */
      type?: string;
      content?: string;
      title?: string;
      src?: string;
      label?: string;
    }
  | null
  | undefined;

interface FieldHelpActionProps {
  help: Help;
  helpOnHover?: boolean;
  /** Shows the help in the page. */
  onShow?: () => void;
  onShowPopup?: () => void;
  onHidePopup?: () => void;
  onMouseEnter?: () => void;
  onMouseLeave?: () => void;
}

/** The question mark beside a field. */
export class FieldHelpAction extends ViewComponent<FieldHelpActionProps, { isOpen: boolean }> {
  private readonly _target = createRef<HTMLButtonElement>();

  override getInitialState() {
    return { isOpen: false };
  }

  override dispose(): void {
    super.dispose();
    PopupManager.instance?.removeOverlay(this.uid);
  }

  readonly show = (event?: SyntheticEvent): void => {
    event?.stopPropagation();
    const { help, onMouseEnter, onMouseLeave, onShow, onShowPopup } = this.props;
    const { content, label = '', src = '', type = 'div' } = typeof help === 'string' ? { content: help } : (help ?? {});
    if (type === 'img' && src) {
      AppController.handleAction(new ShowHelpImageActionVO(label, src));
      return;
    }
    if (type === 'div' && onShow) {
      onShow();
      this.setState({ isOpen: true });
      return;
    }
    const popover = (
      <Popover
        className="helpPopover pre-wrap"
        customIndex={99}
        alwaysRefreshPosition
        onMouseEnter={onMouseEnter}
        onMouseLeave={onMouseLeave}
        onCancel={this._onPopoverClose}
      >
        <Markup className="helpSection" html={content} />
      </Popover>
    );
    if (PopupManager.instance?.addOverlay(popover, this._target.current, this.uid, PopoverOptionsVO.ofElement(popover)))
      onShowPopup?.();
  };

  _onPopoverClose = (removeOverlay = false): void => {
    this.setState({ isOpen: false });
    this.props.onHidePopup?.();
    if (removeOverlay) PopupManager.instance?.removeOverlay(this.uid);
  };

  onMouseOver = (event: SyntheticEvent): void => {
    if (!PopupManager.instance?.hasOverlay(this.uid)) this.show(event);
  };

  onMouseLeave = (): void => {
    if (this.props.help) this._onPopoverClose();
  };

  override render() {
    const { help, helpOnHover } = this.props;
    if (!help || this.state.isOpen) return null;
    const title = typeof help === 'string' ? null : help.title;
    const [open, close] = [this.onMouseOver, this.onMouseLeave];
    const hover = helpOnHover && { onMouseEnter: open, onFocus: open, onMouseLeave: close, onBlur: close };
    return (
      <FieldAction ref={this._target} className="FieldHelpAction" label={title ? null : 'Pomoc'} onPress={this.show} {...hover}>
        <Icon icon={Icons.HELP} size={20} className="help" />
        {title && <span className="label help">{title}</span>}
      </FieldAction>
    );
  }
}
