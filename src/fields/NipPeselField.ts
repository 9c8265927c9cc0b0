import { FieldUtils } from './FieldUtils';
import { TextInputField } from './TextInputField';

/** A field for an identifier, kept without the separators that it may be typed with. */
export class NipPeselField extends TextInputField {
  /** Pasted in groups, a number would be too long. */
  protected override _mask(text: string): string {
    const { maxChars } = this.fieldDef!;
    return maxChars && text.length > maxChars ? FieldUtils.clearNIP(text) : text;
  }

  protected override _cleanText(text: string): string {
    return super._cleanText(FieldUtils.clearNIP(text));
  }
}
