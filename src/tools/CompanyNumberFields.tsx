import type { ComponentType } from 'react';
import type { BindableObject } from '#data/BindableObject';
import { FieldTypes } from '#fields/FieldTypes';
import { NipPeselField } from '#fields/NipPeselField';
import { RegonField } from '#fields/RegonField';
import { SelectRadioField } from '#fields/SelectRadioField';
import { TextInputField } from '#fields/TextInputField';
import { ViewComponent } from '#ui/ViewComponent';

/** The numbers by which registers know a company. */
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

interface CompanyNumberFieldsProps {
  /** The record of the form around them. */
  data: BindableObject & Record<string, any>;
  /** Its members for the kind of the number and for the number. */
  kind: string;
  number: string;
}

/** Asks for a company by one of its numbers. */
export class CompanyNumberFields extends ViewComponent<CompanyNumberFieldsProps> {
  override render() {
    const { data, kind, number } = this.props;
    const type = data[kind];
    const Field = FIELDS[type];
    return (
      <>
        <SelectRadioField
          name={kind}
          errLabel="Rodzaj numeru"
          required
          horizontal
          modifier="nobackground"
          dataProvider={KINDS}
          onChange={this._changeKind}
        />
        <Field key={type} name={number} type={type} label={KINDS.find(({ id }) => id === type)!.label} required />
      </>
    );
  }

  /** A number of one kind is none of another. */
  private readonly _changeKind = (): void => {
    const { data, number } = this.props;
    data[number] = '';
    this.forceUpdate();
  };
}
