import { BaseFormOperation } from './BaseFormOperation';
import { noteOutput } from './noteOutput';

/** An action that gives something out of a document: a file, or a print-out. */
export abstract class FormEditorSuccessOperation extends BaseFormOperation {
  protected override needsSave = true;

  protected override async _handleAction(): Promise<void> {
    await this._produce();
    await noteOutput(this.form, this.action);
  }

  protected abstract _produce(): Promise<void>;
}
