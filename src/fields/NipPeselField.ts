import { FieldUtils } from './FieldUtils';
import { TextInputField } from './TextInputField';

/** A field for an identifier, kept without the separators that it may be typed with. */
export class NipPeselField extends TextInputField {
  protected override _cleanText(text: string): string {
    return super._cleanText(FieldUtils.clearNIP(text));
  }
}
