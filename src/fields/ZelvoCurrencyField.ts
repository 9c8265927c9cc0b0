import { FieldFormats } from '#util/FieldFormats';
import { CurrencyField, type CurrencyFieldProps } from './CurrencyField';

/** The amount field of the wizard's pages: it takes no negative amounts, yet shows them where they are computed. */
export class ZelvoCurrencyField extends CurrencyField {
  static override defaultProps: Partial<CurrencyFieldProps> = {
    ...CurrencyField.defaultProps,
    format: FieldFormats.FORMAT_POSITIVE,
  };

  override _updateProps(props: Readonly<CurrencyFieldProps>): void {
    super._updateProps(props);
    if (this.fieldDef && this.isDisabled()) this.fieldDef.format = '';
  }
}
