import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { PopupManager } from '#ui/PopupManager';

/** A dialog that answers questions: it stays until the user has seen enough, and loses nothing when Escape closes it. */
export class ToolDialog<P = object, S = object> extends Dialog<P, S> {
  static override defaultProps = { ...Dialog.defaultProps, cancelable: true, commitButtonLabel: '' };

  override componentDidMount(): void {
    super.componentDidMount();
    AppDispatcher.addEventListener(AppEvent.APP_DIALOG_CLOSE, this._closeOnEscape, this);
  }

  /** A calendar or a list over the dialog closes before it. */
  private readonly _closeOnEscape = (): void => {
    if (PopupManager.instance?.currentOverlays.at(-1)?.uid === this.props.uid) this.cancel();
  };

  override renderFooter(): ReactNode {
    const { commitButtonLabel, commitButtonModifier } = this.props;
    return (
      <>
        <Button modifier="light" onClick={this.cancel}>
          Zamknij
        </Button>
        {commitButtonLabel && (
          <Button modifier={commitButtonModifier} onClick={this.commit}>
            {commitButtonLabel}
          </Button>
        )}
      </>
    );
  }
}
