import { type ComponentType, createRef, type ReactNode } from 'react';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { FieldTypes } from '#fields/FieldTypes';
import { NipPeselField } from '#fields/NipPeselField';
import { RegonField } from '#fields/RegonField';
import { SelectRadioField } from '#fields/SelectRadioField';
import { TextInputField } from '#fields/TextInputField';
import { Icons } from '#settings/Icons';
import { Dialog } from '#ui/Dialog';
import { InfoParagraphForDialogs } from '#ui/InfoParagraphForDialogs';

/** The numbers by which the register knows a company. */
const KINDS = [
  { id: FieldTypes.NIP, label: 'NIP' },
  { id: FieldTypes.REGON, label: 'REGON' },
  { id: FieldTypes.KRS, label: 'KRS' },
];
const FIELDS: Record<string, ComponentType<any>> = {
  [FieldTypes.NIP]: NipPeselField,
  [FieldTypes.REGON]: RegonField,
  [FieldTypes.KRS]: TextInputField,
};

/** Finds a company in the business register by one of its numbers; its owner gets what the register knows. */
export class LoadFromGUSDialog extends Dialog {
  static override defaultProps = {
    ...Dialog.defaultProps,
    title: 'Pobierz dane z Rejestru GUS',
    icon: Icons.GUS,
    commitButtonLabel: 'Pobierz dane',
  };

  private readonly _form = createRef<BaseForm>();
  private readonly _search = Object.assign(new BindableObject(), { type: FieldTypes.NIP as string, code: '' });
  private _company: unknown = null;

  override renderContent(): ReactNode {
    const { type } = this._search;
    const Field = FIELDS[type];
    return (
      <>
        <InfoParagraphForDialogs infoText="Aby pobrać dane firmy z Rejestru GUS wpisz jeden z poniższych identyfikatorów:" />
        <BaseForm ref={this._form} data={this._search} onSubmit={this.commit}>
          <SelectRadioField
            name="type"
            required
            horizontal
            modifier="nobackground"
            dataProvider={KINDS}
            onChange={this._changeKind}
          />
          <Field key={type} name="code" type={type} label={KINDS.find(({ id }) => id === type)!.label} required />
        </BaseForm>
      </>
    );
  }

  /** A number of one kind is none of another. */
  private readonly _changeKind = (): void => {
    this._search.code = '';
    this.forceUpdate();
  };

  /** Stays open until the register has found a company. */
  override async commit(): Promise<void> {
    if (this._form.current!.validate().length) return;
    const { code, type } = this._search;
    const numbers = Object.fromEntries(KINDS.map(({ id }) => [id.toLowerCase(), id === type ? code : null]));
    this._company = await AppService.utilsGUS(numbers, { chooseOffice: false }).catch(() => null);
    if (this._company) super.commit();
  }

  override getResult(): unknown {
    return this._company;
  }
}
