/*
 * Shows a notice with an icon, a text or children, and an optional cross to close it. It is first
 * drawn transparent; `_updateProps` then sets a short timer that turns `started` on and `closed`
 * off, which makes it visible. Closing only sets `closed`, so the element stays in the page under
 * the class "hidden", and a later `_updateProps` can bring it back through the same timer.
 */
import type { CSSProperties, ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { Icon } from './Icon';
import { labels } from './labels';
import { Markup } from './Markup';
import { ViewComponent } from './ViewComponent';

interface InlineNotifyItemProps {
  type?: string;
  /** Heading, shown only together with `content`. */
  title?: string | null;
  /** Text with markup; without it the children are shown. */
  content?: string | null;
  visible?: boolean;
  showChildrenOnly?: boolean;
  closable?: boolean;
  showIcon?: boolean;
  customIcon?: ReactNode;
  iconSize?: number;
  modifier?: string;
  /** Style of the block with the content. */
  additionalStyle?: CSSProperties;
  style?: CSSProperties;
  onClick?: () => void;
  onClose?: () => void;
}

const WARNING_COLOR = '#ff9933';

/** A notice between the content of a page or a dialog. */
export class InlineNotifyItem extends ViewComponent<InlineNotifyItemProps, { started: boolean; closed: boolean }> {
  /**
   * The types stand before `defaultProps` because static fields are set in order and the defaults
   * read `TYPE_INFO`.
   */
  static readonly TYPE_INFO = 'info';
  static readonly TYPE_MESSAGE = 'message';
  static readonly TYPE_WARNING = 'warning';
  static readonly TYPE_WARNING_BIG = 'warningBig';
  static readonly TYPE_ERROR = 'error';

  static defaultProps: Partial<InlineNotifyItemProps> = {
    type: InlineNotifyItem.TYPE_INFO,
    visible: true,
    showIcon: true,
    iconSize: 24,
    additionalStyle: { textAlign: 'left' },
  };

  private _timer?: ReturnType<typeof setTimeout>;

  override getInitialState() {
    return { started: false, closed: false };
  }

  /** Fades in, and comes back when its owner draws it again after it was closed. */
  override _updateProps(): void {
    const { closed, started } = this.state;
    // Nothing to do while a timer is pending or the notice is already open. Without this check
    // each update would start another timer, and `dispose` could clear only the last one.
    if (this._timer || (started && !closed)) return;
    this._timer = setTimeout(() => {
      // Must be emptied, or the check above would take the timer for pending and a closed notice
      // could never return.
      this._timer = undefined;
      this.setState({ started: true, closed: false });
    }, 100);
  }

  override dispose(): void {
    super.dispose();
    // Keeps a pending timer from setting state on a component that is gone; clearing an undefined
    // timer does nothing.
    clearTimeout(this._timer);
  }

  override render() {
    const { className, closable, modifier, onClick, style, type, visible } = this.props;
    const { closed, started } = this.state;
    const hidden = !visible || closed;
    // Empty parts drop out: a closed error without other classes gives "InlineNotifyItem
    // notify-error hidden".
    const classes = ['InlineNotifyItem', `notify-${type}`, className, hidden && 'hidden', modifier].filter(Boolean).join(' ');
    // The owner's `style` is spread after the border and the opacity, so it can override both,
    // even the fade.
    const border = type === InlineNotifyItem.TYPE_WARNING_BIG ? `3px solid ${WARNING_COLOR}` : undefined;
    return (
      // biome-ignore lint/a11y: a press on the notice is a short cut to what stands in it
      <div
        className={classes}
        style={{ opacity: started ? 1 : 0, border, ...style }}
        data-testid={this.testId}
        role={type === InlineNotifyItem.TYPE_ERROR ? 'alert' : undefined}
        onClick={onClick && (() => onClick())}
      >
        {this._renderIcon()}
        {this._renderContent()}
        {closable && (
          <Icon
            className="removeIcon"
            size={S.iconSizeSmall}
            icon={Icons.CLOSE}
            aria-label={labels.close}
            onClick={this._close}
          />
        )}
      </div>
    );
  }

  private _renderIcon(): ReactNode {
    const { customIcon, iconSize, showChildrenOnly, showIcon, type } = this.props;
    if (!showIcon || showChildrenOnly) return null;
    if (customIcon) return <div className="leftIcon">{customIcon}</div>;
    // The big warning fixes its icon at 48 pixels and ignores `iconSize`. A custom icon has
    // returned already and gets neither size nor colour from here.
    const big = type === InlineNotifyItem.TYPE_WARNING_BIG;
    const color = big ? { color: WARNING_COLOR, fill: WARNING_COLOR } : null;
    return <Icon className="leftIcon" icon={iconOf(type)} size={big ? 48 : iconSize} style={color} />;
  }

  private _renderContent(): ReactNode {
    const { additionalStyle, children, content, showChildrenOnly, title } = this.props;
    // An empty `content` counts as none, and `showChildrenOnly` wins even over a filled one; in
    // both cases the title is left out.
    if (!content || showChildrenOnly) return <div className="customContent">{children}</div>;
    return (
      <div className="helpContent" style={additionalStyle}>
        {title && <strong className="title">{title}</strong>}
        <Markup html={content} />
      </div>
    );
  }

  /**
   * Hides the notice without waiting for the owner, then tells it. An owner that wants it gone for
   * good has to turn `visible` off or stop drawing it.
   */
  private readonly _close = (): void => {
    this.setState({ closed: true });
    this.props.onClose?.();
  };
}

/** The icon of a kind of notice. */
function iconOf(type?: string): string {
  switch (type) {
    case InlineNotifyItem.TYPE_INFO:
      return Icons.NOTIFY_INFO;
    case InlineNotifyItem.TYPE_WARNING:
    case InlineNotifyItem.TYPE_WARNING_BIG:
      return Icons.NOTIFY_WARNING;
    case InlineNotifyItem.TYPE_ERROR:
      return Icons.NOTIFY_ERROR;
    // `TYPE_MESSAGE` ends here together with unknown types and a missing one.
    default:
      return Icons.NOTIFY_MESSAGE;
  }
}
