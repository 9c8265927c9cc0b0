import type { ReactNode } from 'react';
import { IBANFormatter } from '#checks/IBANFormatter';
import { FieldTypes } from './FieldTypes';
import { TextInputField } from './TextInputField';

/** A field for a bank account number, which shows a valid one in groups of four. */
export class AccountNumberInputField extends TextInputField {
  /** Pasted with its blanks, a number with its country would be too long. */
  protected override _mask(text: string): string {
    return text.trim().length > this.fieldDef!.maxChars ? text.replace(/\s/g, '') : text;
  }

  override getInputText(): string {
    const text = super.getInputText();
    return this.isFocused ? text : this._group(text);
  }

  override _renderInlineLabel(): ReactNode {
    return super._renderInlineLabel(this._group(this.getFormattedValue()));
  }

  private _group(text: string): string {
    const { blanks_count, type } = this.fieldDef!;
    return blanks_count || type !== FieldTypes.NRKONTA ? text : IBANFormatter.formatIbanBankAccNumber(text);
  }
}
