import { ValidationUtil } from '#checks/ValidationUtil';
import { FieldFormats } from '#util/FieldFormats';
import { TextInputField } from './TextInputField';

/** A field for a REGON; forms with room for fourteen digits show the short one filled up with zeros. */
export class RegonField extends TextInputField {
  override getInputText(): string {
    return String(this.getValue() ?? '');
  }

  override _formatValue(value: any): string {
    const text = super._formatValue(value);
    const isFilled = this.fieldDef?.format === FieldFormats.FORMAT_WYPELNIJ_ZERAMI;
    return isFilled && text.length === 9 && ValidationUtil.isValidREGON(text) ? `${text}00000` : text;
  }
}
