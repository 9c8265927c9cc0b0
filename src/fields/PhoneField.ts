import { TextInputField } from './TextInputField';

/** A field for a phone number. */
export class PhoneField extends TextInputField {
  protected override _mask(text: string): string {
    return text.replace(/[^\d +()-]/g, '');
  }
}
