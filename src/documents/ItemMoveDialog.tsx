import type { ReactNode } from 'react';
import { BaseForm } from '#fields/BaseForm';
import { SelectRadioField } from '#fields/SelectRadioField';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';

interface ItemMoveDialogProps {
  description?: string;
  /** Where the item can go. */
  dataProvider: { id: string; label: string }[];
}

/** Lets the user choose the profile that a document goes to; the answer is its id. */
export class ItemMoveDialog extends Dialog<ItemMoveDialogProps> {
  static override defaultProps = {
    ...Dialog.defaultProps,
    title: 'Przenieś do innego profilu',
    description: 'Wybierz profil, do którego chcesz przenieść element:',
    commitButtonLabel: 'Przenieś',
    commitButtonModifier: 'cta',
  };

  override getResult(): string | undefined {
    return this.state.data.id;
  }

  override commit(): void {
    if (this.getResult()) super.commit();
    else Dialogs.alert('Wybierz profil, do którego chcesz przenieść dane.');
  }

  override renderContent(): ReactNode {
    const { dataProvider, description } = this.props;
    return (
      <BaseForm data={this.state.data}>
        <SelectRadioField name="id" label={description} dataProvider={dataProvider} />
      </BaseForm>
    );
  }
}
