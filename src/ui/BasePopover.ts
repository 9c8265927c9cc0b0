import { BindableObject } from '#data/BindableObject';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { PopoverOptionsVO } from './PopoverOptionsVO';
import { PopupManager } from './PopupManager';
import { PopupManagerPosition } from './PopupManagerPosition';
import { UIComponent, type UIComponentProps, type UIComponentState } from './UIComponent';

/** Properties of everything that the popup manager shows; those of `PopoverOptionsVO` say how. */
export interface BasePopoverProps extends Partial<Omit<PopoverOptionsVO, 'route'>> {
  /** The working record; without one an empty record is made. */
  data?: any;
  /** Told of the end: whether it was a commit, the working record, the popover itself. */
  onClose?: ((commit: boolean, data: any, popover: any) => void) | null;
  /** Told of a cancel in place of `onClose`. */
  onCancel?: (() => void) | null;
  /** Given by the popup manager. */
  uid?: string;
}

/**
 * Base of dialogs and popovers: how they end, and who is told. The owner hears of the end before the popover goes, so it
 * may open the next one at once.
 */
export class BasePopover<P = object, S = object> extends UIComponent<P & BasePopoverProps, S & { data: any }> {
  static override defaultProps: Partial<BasePopoverProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    cancelable: true,
    posH: PopupManagerPosition.H_LEFT,
    posV: PopupManagerPosition.V_BOTTOM_OUTSIDE,
    wrap: true,
  };

  protected _disposed = false;

  constructor(props: P & BasePopoverProps & UIComponentProps) {
    super(props);
    this.close = this.close.bind(this);
    this.forceClose = this.forceClose.bind(this);
    this.commit = this.commit.bind(this);
    this.cancel = this.cancel.bind(this);
  }

  override getInitialState(): S & { data: any } & UIComponentState {
    return { ...super.getInitialState(), data: this.props.data ?? new BindableObject() };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    AppDispatcher.addEventListener(AppEvent.APP_DIALOG_CLOSE, this._handleEscape, this);
  }

  /** The user may close it without an answer. */
  get isCancelable(): boolean {
    return Boolean(this.props.cancelable);
  }

  /** Tells the owner, then removes the popover; after a commit it may stay for the owner to close. */
  close(commit = false, notify = true): void {
    if (this._disposed) return;
    if (notify) this.props.onClose?.(commit, this.getResult(), this);
    if (!commit || !this.props.preventCommitClose) this.forceClose();
  }

  /** Removes the popover without a word to its owner. */
  forceClose(): void {
    if (this._disposed) return;
    const { isPopup, uid } = this.props;
    if (isPopup) PopupManager.clearLastPopup(uid);
    else PopupManager.instance?.removeOverlay(uid);
    this.dispose();
  }

  commit(): void {
    this.close(true);
  }

  cancel(): void {
    const { onCancel } = this.props;
    onCancel?.();
    this.close(false, !onCancel);
  }

  /** What the owner gets at the end. */
  getResult(): any {
    return this.state.data;
  }

  override dispose(): void {
    super.dispose();
    this._disposed = true;
    AppDispatcher.removeObjectListeners(this);
  }

  /** Escape leaves menus, and the dialog on top as the browser's Back does, unless a text could go with it. */
  private get _hearsEscape(): boolean {
    const { cancelable, modal, uid } = this.props;
    if (cancelable && !modal) return true;
    return this.isCancelable && !this.holdsText && PopupManager.instance!.isOnTop(uid);
  }

  protected get holdsText(): boolean {
    return Boolean(this.element?.querySelector('textarea, input:not([type=radio], [type=checkbox])'));
  }

  private readonly _handleEscape = (): void => {
    if (this._hearsEscape) this.cancel();
  };
}
