import { AccountNumberInputField } from '#fields/AccountNumberInputField';

/** An account number, kept without the blanks that it may be typed with. */
export class BankAccountField extends AccountNumberInputField {
  protected override _cleanText(text: string): string {
    return super._cleanText(text).replaceAll(' ', '');
  }
}
