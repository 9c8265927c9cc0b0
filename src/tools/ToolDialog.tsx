import type { ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';

/** A dialog that answers questions: it stays until the user has seen enough, and loses nothing when Escape closes it. */
export class ToolDialog<P = object, S = object> extends Dialog<P, S> {
  static override defaultProps = { ...Dialog.defaultProps, cancelable: true, commitButtonLabel: '' };

  protected override get holdsText(): boolean {
    return false;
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
