import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import type { DBProfile } from '#data/DBProfile';
import { BaseForm } from '#fields/BaseForm';
import { SelectRadioField } from '#fields/SelectRadioField';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { plainText } from '#util/plainText';
import { Actions } from './Actions';

export interface ProfileSelectDialogProps {
  dataProvider: DBProfile[];
  description?: string;
  submitTitle?: string;
  submitIcon?: string | null;
  /** What the user reads who has chosen none. */
  missing?: string;
  /** The user wants another profile than those offered. Without it there is no choice but these. */
  onAdd?: () => void;
}

/** Lets the user choose one of several taxpayer profiles, which is the answer. */
export class ProfileSelectDialog extends Dialog<ProfileSelectDialogProps> {
  static override defaultProps = {
    ...Dialog.defaultProps,
    title: 'Zapisywanie...',
    description: 'Wybierz profil, w którym chcesz zapisać ten element:',
    submitTitle: 'Zapisz',
    submitIcon: Icons.SAVE,
    missing: 'Nie wybrano profilu',
  };

  override getResult(): DBProfile | undefined {
    return this.props.dataProvider.find(({ id }) => id === this.state.data.id);
  }

  override commit(): void {
    if (this.getResult()) super.commit();
    else Dialogs.alert(this.props.missing!);
  }

  override renderContent(): ReactNode {
    const { dataProvider, description } = this.props;
    if (!dataProvider.length) return description;
    // A profile may be shared by somebody else: its title is no markup.
    const choices = dataProvider.map(({ id, temp_fullTitle }) => ({ id, label: plainText(temp_fullTitle) }));
    return (
      <BaseForm data={this.state.data}>
        <SelectRadioField name="id" label={description} dataProvider={choices} />
      </BaseForm>
    );
  }

  override renderFooter(): ReactNode {
    const { onAdd, submitIcon, submitTitle } = this.props;
    const [add] = Actions.getDBProfileActions(null, [ActionsTypes.PROFILE_ADD]);
    return (
      <>
        {add && onAdd && (
          <Button modifier="quiet" onClick={onAdd}>
            <Icon icon={add.icon} />
            {add.title}
          </Button>
        )}
        <Button onClick={this.commit}>
          {submitIcon && <Icon icon={submitIcon} modifier="white" />}
          {submitTitle}
        </Button>
      </>
    );
  }
}
