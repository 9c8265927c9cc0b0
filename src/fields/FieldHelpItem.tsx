import type { ComponentProps } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { labels } from '#ui/labels';
import { Markup } from '#ui/Markup';
import { ViewComponent } from '#ui/ViewComponent';
import type { Help } from './FieldHelpAction';

interface FieldHelpItemProps extends Pick<ComponentProps<'div'>, 'onBlur' | 'onFocus' | 'onKeyDown'> {
  help: Help;
  onHide?: () => void;
  id?: string;
}

/** The help of a field, open in the page. */
export class FieldHelpItem extends ViewComponent<FieldHelpItemProps, { started: boolean }> {
  private _timer?: ReturnType<typeof setTimeout>;

  override getInitialState() {
    return { started: false };
  }

  override componentMounted(): void {
    this._timer = setTimeout(() => this.setState({ started: true }), 100);
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
  }

  hide = (): void => {
    this.props.onHide?.();
  };

  override render() {
    const { help, id, onBlur, onFocus, onKeyDown } = this.props;
    const { content, title = '' } = typeof help === 'string' ? { content: help } : (help ?? {});
    return (
      <div
        className="FieldHelpItem InlineNotifyItem"
        style={{ opacity: this.state.started ? 1 : 0 }}
        {...{ id, onBlur, onFocus, onKeyDown }}
      >
        <Icon className="helpIcon leftIcon" icon={Icons.HELP} size={24} />
        <div className="helpContent pre-wrap">
          {title && <strong className="title">{title}</strong>}
          <Markup html={content} />
        </div>
        <Icon className="removeIcon" icon={Icons.CLOSE} size={20} aria-label={labels.close} onClick={this.hide} />
      </div>
    );
  }
}
