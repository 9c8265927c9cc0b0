import type { ReactNode } from 'react';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { ProgressCircular } from '#ui/ProgressCircular';

/** The assistant is at work on the user's computer, maybe with a question of its own; who closes this gives up. */
export class KavelIdWaitOverlay extends Dialog<{ message: string }> {
  static override defaultProps = { ...Dialog.defaultProps, className: 'DialogKavelIdWait', title: 'Kavel [ID] Asystent' };

  override renderContent(): ReactNode {
    return (
      <div className="kavelui-flex" role="status">
        <ProgressCircular />
        {this.props.message}
      </div>
    );
  }

  override renderFooter(): ReactNode {
    return (
      <Button modifier="quiet" onClick={this.cancel}>
        {T.cancel}
      </Button>
    );
  }
}
