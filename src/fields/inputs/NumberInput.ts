import type { FocusEvent } from 'react';
import { CurrencyFieldFormatter } from '#util/CurrencyFieldFormatter';
import { DataFormatter } from '#util/DataFormatter';
import type { BaseInputProps } from './BaseInput';
import { TextInput, type TextInputProps } from './TextInput';

export interface NumberInputProps {
  precision?: number;
  /** Stands between thousands. */
  integerSeperator?: string;
  /** While the user types, the number has a decimal comma, too. */
  showDOMValue?: boolean;
  /** No more decimals than the number has. */
  cutZeros?: boolean;
}

export class NumberInput extends TextInput<NumberInputProps> {
  static override defaultProps: Partial<BaseInputProps & TextInputProps & NumberInputProps> = {
    ...TextInput.defaultProps,
    precision: 2,
    inputMode: 'decimal',
    integerSeperator: ' ',
    showDOMValue: false,
    cutZeros: false,
  };

  override formatValue(value: any): string {
    const { cutZeros, integerSeperator, precision } = this.props;
    return DataFormatter.dotToComa(DataFormatter.formatNumber(value, precision, integerSeperator, ',', cutZeros));
  }

  override parseValue(text: any): number | null {
    return CurrencyFieldFormatter.parseValue(text, this.props.precision!, true);
  }

  /** One decimal mark, minus signs and digits. */
  override validateKey(key: string, text: string): boolean {
    if (key === ',' || key === '.') return !/[.,]/.test(text);
    return /[\d-]/.test(key);
  }

  override getFormattedValue(): string {
    const { focused, value } = this.state;
    if (!focused) return this.formatValue(value);
    const text = String(value ?? '');
    return this.props.showDOMValue ? text.replace('.', ',') : text;
  }

  /** What is typed next takes the place of the old number. */
  override onFocus(event: FocusEvent): void {
    super.onFocus(event);
    const input = event.target as HTMLInputElement;
    const { value } = this.state;
    // A click puts the cursor there first. Whoever types at once keeps what he has typed.
    setTimeout(() => this.state.value === value && input.select(), 10);
  }
}
