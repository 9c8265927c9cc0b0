import type { ReactNode } from 'react';
import { BaseForm } from '#fields/BaseForm';
import { TextInputField } from '#fields/TextInputField';
import { Dialog } from '#ui/Dialog';

/** Asks for another title of a document, which is the answer. */
export class ItemRenameDialog extends Dialog<{ currentTitle: string }> {
  static override defaultProps = { ...Dialog.defaultProps, title: 'Zmień nazwę', commitButtonModifier: 'cta' };

  override getInitialState() {
    return { ...super.getInitialState(), data: { title: this.props.currentTitle } };
  }

  override getResult(): string {
    return this.state.data.title.trim();
  }

  override commit(): void {
    const title = this.getResult();
    if (title && title !== this.props.currentTitle) super.commit();
    else this.addWarning('Podaj inną nazwę elementu');
  }

  override renderContent(): ReactNode {
    return (
      <BaseForm data={this.state.data} onChange={() => this.addWarning(null)} onSubmit={this.commit}>
        <TextInputField name="title" label="Nowa nazwa:" />
      </BaseForm>
    );
  }
}
