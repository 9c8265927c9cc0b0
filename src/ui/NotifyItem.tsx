import { Component } from 'react';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { Icon } from './Icon';
import { labels } from './labels';
import { Markup } from './Markup';
import { MessageStyle } from './MessageStyle';
import type { NotifyEvent } from './NotifyEvent';

const ICONS: Record<string, string> = {
  [MessageStyle.STYLE_MESSAGE]: Icons.NOTIFY_MESSAGE,
  [MessageStyle.STYLE_INFO]: Icons.NOTIFY_INFO,
  [MessageStyle.STYLE_ERROR]: Icons.NOTIFY_ERROR,
  [MessageStyle.STYLE_WARNING]: Icons.NOTIFY_WARNING,
};

interface NotifyItemProps
  extends Pick<
    NotifyEvent,
    'message' | 'style' | 'time' | 'allowCancel' | 'icon' | 'animateIcon' | 'className' | 'customContent'
  > {
  uid: string;
  onClose: (uid: string) => void;
}

/** One notice of the stack; it goes by itself when its time is up. */
export class NotifyItem extends Component<NotifyItemProps, { started: boolean }> {
  override state = { started: false };
  private _showTimer?: ReturnType<typeof setTimeout>;
  private _closeTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount(): void {
    const { time } = this.props;
    this._showTimer = setTimeout(() => this.setState({ started: true }), 100);
    if (time) this._closeTimer = setTimeout(this._close, 100 + time);
  }

  override componentWillUnmount(): void {
    clearTimeout(this._showTimer);
    clearTimeout(this._closeTimer);
  }

  override render() {
    const { allowCancel, animateIcon, className, customContent, message, style, time } = this.props;
    const icon = this.props.icon || ICONS[style];
    return (
      // biome-ignore lint/a11y: the whole notice is a short cut to its close icon
      <div
        className={`NotifyItem notify-${style}${time ? '' : ' lasting'} ${className}`.trimEnd()}
        style={{ opacity: this.state.started ? 1 : 0 }}
        role={style === MessageStyle.STYLE_ERROR ? 'alert' : undefined}
        onClick={allowCancel ? this._close : undefined}
      >
        {icon && <Icon className="mainIcon" modifier="white" icon={icon} size={S.iconSize} spin={animateIcon} />}
        <div className="notifyContent">{customContent || <Markup html={message} />}</div>
        {allowCancel && (
          <Icon
            className="closeIcon"
            modifier="white"
            icon={Icons.CLOSE}
            size={S.iconSizeSmaller}
            aria-label={labels.close}
            onClick={this._close}
          />
        )}
      </div>
    );
  }

  private readonly _close = (): void => this.props.onClose(this.props.uid);
}
