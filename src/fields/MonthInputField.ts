import { TextInputField } from './TextInputField';

/** A field for the number of a month. */
export class MonthInputField extends TextInputField {
  protected override _mask(text: string): string {
    return Math.round(Number(text)) > 12 ? '12' : text;
  }
}
