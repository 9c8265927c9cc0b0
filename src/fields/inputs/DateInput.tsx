import type { ReactElement } from 'react';
import { DataFormatter } from '#util/DataFormatter';
import { type DateBounds, readTypedDate, toStoredDate } from '../readTypedDate';
import type { BaseInputProps, BaseInputState } from './BaseInput';
import { DateValidator } from './DateValidator';
import { FormFieldDatePickerExtension } from './FormFieldDatePickerExtension';
import { TextInput, type TextInputProps } from './TextInput';
import type { Validator } from './Validator';

export interface DateInputProps {
  /** How the date is written. */
  format?: string;
  bounds?: DateBounds;
}

/** A date, typed or picked from a calendar. The owner has it as "YYYY-MM-DD", or null; the state has the text. */
export class DateInput extends TextInput<DateInputProps> {
  static override defaultProps: Partial<BaseInputProps & TextInputProps & DateInputProps> = {
    ...TextInput.defaultProps,
    maxLength: 10,
    prompt: DataFormatter.DEFAULT_DATE_FORMAT,
    format: DataFormatter.DEFAULT_DATE_FORMAT,
    inputMode: 'decimal',
  };

  /** What the user types stays his until he leaves, and what is no date until he mends it. */
  static override getDerivedStateFromProps(
    props: BaseInputProps & DateInputProps,
    state: BaseInputState,
  ): Partial<BaseInputState> | null {
    const given = TextInput.getDerivedStateFromProps(props, state);
    if (!given || state.focused || (state.refused.length && !props.value)) return given && { errors: given.errors };
    return { ...given, value: DataFormatter.formatInputValue(props.value, props.format) };
  }

  override getInitialState() {
    return { ...super.getInitialState(), value: this.formatValue(this.props.value) };
  }

  override parseValue(text: any): string | null {
    const date = readTypedDate(String(text ?? ''), this.props.format);
    return date && toStoredDate(date, this.props.bounds);
  }

  override formatValue(value: any): string {
    return DataFormatter.formatInputValue(value, this.props.format);
  }

  override getFormattedValue(): string {
    return this.state.value ?? '';
  }

  override getValidators(): Validator[] {
    return [...super.getValidators(), new DateValidator()];
  }

  /** What was understood takes the place of what was typed. */
  override onCommit(value: any): void {
    super.onCommit(value);
    this._keep(this.formatValue(this.parseValue(value)) || value);
  }

  private readonly _onChangeCalendar = (value: string): void => {
    this.onCommit(value);
  };

  override renderExtensions(): ReactElement[] {
    const extensions = super.renderExtensions();
    if (this.props.disabled) return extensions;
    return [
      <FormFieldDatePickerExtension
        key="datePicker"
        inputRef={this.rootRef}
        value={this.parseValue(this.state.value)}
        bounds={this.props.bounds}
        onChange={this._onChangeCalendar}
      />,
      ...extensions,
    ];
  }
}
