import type { ReactNode } from 'react';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { CheckGUSDialog } from './CheckGUSDialog';

/** Finds a company for its owner, who gets what the register knows of it. */
export class LoadFromGUSDialog extends CheckGUSDialog {
  static override defaultProps = { ...CheckGUSDialog.defaultProps, cancelable: false };

  private _company: unknown = null;

  override renderFooter(): ReactNode {
    return (
      <>
        <Button modifier="light" onClick={this.cancel}>
          {T.dialogCancel}
        </Button>
        {super.renderFooter()}
      </>
    );
  }

  protected override _found(company: unknown): void {
    this._company = company;
    this.close(true);
  }

  override getResult(): unknown {
    return this._company;
  }
}
