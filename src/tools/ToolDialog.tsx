import type { ReactNode } from 'react';
import { Button } from '#ui/Button';
import { closeOnBack } from '#ui/closeOnBack';
import { Dialog } from '#ui/Dialog';

/** A dialog that answers questions: it stays until the user has seen enough. */
export class ToolDialog<P = object, S = object> extends Dialog<P, S> {
  static override defaultProps = { ...Dialog.defaultProps, cancelable: true, commitButtonLabel: '' };

  private _stepBack: (() => void) | null = null;

  /** The tools lie over any page: the browser's Back closes them, and the page stays. */
  override componentDidMount(): void {
    super.componentDidMount();
    this._stepBack = closeOnBack(this.cancel);
  }

  override dispose(): void {
    super.dispose();
    this._stepBack?.();
  }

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
