import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { Toolbar } from '#ui/Toolbar';
import { UIBackButton } from '#ui/UIBackButton';
import { ViewComponent } from '#ui/ViewComponent';
import { FlexLabel } from './FlexLabel';
import { Page } from './Page';

export interface BaseModalPageProps {
  title?: string | null;
  /** Told of the end once, with the page itself: whether it was a commit, and of what. */
  onClose?: ((commit: boolean, data: any, page: any) => void) | null;
  /** Given by the popup manager: the page is a popup with a route, not an overlay. */
  isPopup?: boolean;
  uid?: string;
}

/** Base of the pages that the popup manager shows over everything else. */
export class BaseModalPage<P = object, S = object> extends ViewComponent<P & BaseModalPageProps, S> {
  /** It fills the window: a press beside it is one on a notice and must not close it. */
  static defaultProps: object = {
    modal: true,
    cancelable: false,
    posH: PopupManagerPosition.H_JUSTIFY,
    posV: PopupManagerPosition.V_JUSTIFY,
  };

  /** Kept as it was when it was first drawn. */
  title?: string;
  closed = false;

  renderContent(): ReactNode {
    return null;
  }

  renderToolbar(): ReactNode {
    return (
      <Toolbar>
        <UIBackButton onClick={this._close} />
        <FlexLabel value={this._getTitle()} />
      </Toolbar>
    );
  }

  override getClassName(): string {
    return super.getClassName(`BaseModalPage pages-${this.name}`);
  }

  override render(): ReactNode {
    return (
      <Page
        className={this.getClassName()}
        renderToolbar={() => this.renderToolbar()}
        role="dialog"
        aria-modal
        aria-label={this._getTitle()}
        tabIndex={-1}
      >
        {this.renderContent()}
      </Page>
    );
  }

  /** Tells the owner and takes the page away; a second call does nothing. */
  close(commit = false, data: any = null, notify = true): void {
    if (this.closed || this.disposed) return;
    this.closed = true;
    const { isPopup, onClose, uid } = this.props;
    if (notify) onClose?.(commit, data, this);
    if (isPopup) PopupManager.clearLastPopup(uid);
    else PopupManager.instance?.removeOverlay(uid);
  }

  /** Takes the page away without a word to its owner. */
  forceClose(): void {
    this.close(false, null, false);
  }

  /** For pages that are only read: Escape leaves the one on top. */
  protected _leaveOnEscape(): void {
    const leave = () => PopupManager.instance?.isOnTop(this.props.uid) && this.close();
    AppDispatcher.addEventListener(AppEvent.APP_DIALOG_CLOSE, leave, this);
  }

  /** Whoever took the page away, its owner hears of the end. The popup manager and the history know already. */
  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
    if (this.closed) return;
    this.closed = true;
    this.props.onClose?.(false, null, this);
  }

  /** The back button. */
  readonly _close = (): void => {
    this.close();
  };

  /** The browser's Back does as that button. */
  cancel(): void {
    this._close();
  }

  private _getTitle(): string {
    this.title ??= this.props.title || '?';
    return this.title;
  }
}
