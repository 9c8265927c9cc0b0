import type { ReactNode } from 'react';
import type { BaseInputProps } from './BaseInput';
import { TextInput, type TextInputProps } from './TextInput';

export interface TextAreaInputProps {
  rows?: number;
}

/** Several lines of text. */
export class TextAreaInput extends TextInput<TextAreaInputProps> {
  static override defaultProps: Partial<BaseInputProps & TextInputProps & TextAreaInputProps> = {
    ...TextInput.defaultProps,
    value: '',
    rows: 5,
  };

  protected override renderInput(): ReactNode {
    const { inputMode, maxLength, rows } = this.props;
    return (
      <textarea
        {...this.inputProps}
        {...{ inputMode, maxLength, rows }}
        value={String(this.getFormattedValue())}
        autoComplete="off"
        onChange={this._onChange}
      />
    );
  }
}
