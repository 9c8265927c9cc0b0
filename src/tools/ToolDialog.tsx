import type { ReactNode } from 'react';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';

/** A dialog that answers questions: it stays until the user has seen enough. */
export class ToolDialog<P = object, S = object> extends Dialog<P, S> {
  static override defaultProps = { ...Dialog.defaultProps, cancelable: true, commitButtonLabel: '' };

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
