import type { ReactNode } from 'react';
import { BindableObjectHandler } from '#data/BindableObjectHandler';
import type { EventDispatcher } from '#event/EventDispatcher';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { T } from '#texts/T';
import { BasePopover, type BasePopoverProps } from './BasePopover';
import { Button } from './Button';
import { Icon } from './Icon';
import { InlineNotifyItem } from './InlineNotifyItem';
import { labels } from './labels';
import { PopupManagerPosition } from './PopupManagerPosition';
import type { UIComponentProps, UIComponentState } from './UIComponent';

export interface DialogProps {
  title?: string | null;
  /** Stands in for a missing title. */
  titlePlaceholder?: string | null;
  icon?: string | null;
  closable?: boolean;
  /** An empty one means no close icon. */
  closeIcon?: string | null;
  hasFooter?: boolean;
  commitButtonLabel?: string;
  commitButtonModifier?: string;
}

export interface DialogState {
  /** Wins over the title of the properties. */
  title: string | null;
  warning: string | null;
  icon: string | null;
}

/** A box with title, content and buttons in the middle of the window; only its own controls close it. */
export class Dialog<P = object, S = object> extends BasePopover<P & DialogProps, S & DialogState> {
  static override defaultProps: Partial<DialogProps & BasePopoverProps & UIComponentProps> = {
    ...BasePopover.defaultProps,
    closable: true,
    closeIcon: Icons.CLOSE,
    hasFooter: true,
    commitButtonLabel: T.dialogSave,
    commitButtonModifier: 'quiet',
    cancelable: false,
    modal: true,
    posV: PopupManagerPosition.V_MIDDLE,
    posH: PopupManagerPosition.H_CENTER,
  };

  private _bindingHandler: BindableObjectHandler | null = null;

  override getInitialState(): S & DialogState & { data: any } & UIComponentState {
    return { ...super.getInitialState(), title: null, warning: null, icon: this.props.icon ?? null };
  }

  override get isCancelable(): boolean {
    const { cancelable, closable, closeIcon } = this.props;
    return Boolean(cancelable || (closable && closeIcon));
  }

  /** The dialog's root element. */
  get dialogRef(): HTMLElement | null {
    return this.element;
  }

  /** Draws again whenever the record announces a change of the property. */
  bindTo(item: EventDispatcher | null | undefined, event = 'change', property = '*', target: object | null = null): void {
    this._bindingHandler ??= new BindableObjectHandler(() => this.forceUpdate());
    this._bindingHandler.bindTo(item, event, property, target);
  }

  _clearBindings(): void {
    this._bindingHandler?.clearBindings();
  }

  /** Shows a warning between content and footer; an empty text takes it away. */
  addWarning(warning: string | null): void {
    this.setState({ warning } as any);
  }

  _getTitle(): string | null | undefined {
    return this.state.title || this.props.title;
  }

  renderContent(): ReactNode {
    return this.props.children;
  }

  renderFooter(): ReactNode {
    const { commitButtonLabel, commitButtonModifier } = this.props;
    return (
      <>
        <Button modifier="light" onClick={this.cancel}>
          {T.dialogCancel}
        </Button>
        <Button modifier={commitButtonModifier} onClick={this.commit}>
          {commitButtonLabel}
        </Button>
      </>
    );
  }

  override render(): ReactNode {
    const { closable, closeIcon, hasFooter, modal, titlePlaceholder, visible } = this.props;
    const { icon, warning } = this.state;
    const title = this._getTitle();
    const titleId = `dialog-title-${this.uid}`;
    if (!visible) return null;
    return (
      <div
        {...this._getValidProps()}
        // As a tooltip it would follow the pointer all over the dialog.
        title={undefined}
        className={this.getClassName('Dialog')}
        role="dialog"
        aria-modal={modal}
        aria-labelledby={titleId}
        tabIndex={-1}
      >
        <div className="dialog-title">
          <div className={title ? 'title' : 'title TextEmpty'}>
            {icon && <Icon icon={icon} />}
            <h2 className="dialog-title-text" id={titleId}>
              {title || titlePlaceholder}
            </h2>
          </div>
          {closable && closeIcon && (
            <Icon
              className="rightIcon"
              size={S.iconSizeSmaller}
              icon={closeIcon}
              aria-label={labels.close}
              onClick={this.cancel}
            />
          )}
        </div>
        <div className="dialog-content">{this.renderContent()}</div>
        {warning && (
          <div className="dialog-notify">
            <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING} content={warning} />
          </div>
        )}
        {hasFooter && <div className="dialog-footer">{this.renderFooter()}</div>}
      </div>
    );
  }

  override dispose(): void {
    this._bindingHandler?.dispose();
    this._bindingHandler = null;
    super.dispose();
  }
}
