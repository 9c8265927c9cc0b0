import type { ChangeEvent, FocusEvent, ReactNode } from 'react';
import { FormUtil, type Option } from '#ui/FormUtil';
import { looselyEqual } from '#util/looselyEqual';
import { EditableSelect } from '../EditableSelect';
import { BaseInput, type BaseInputProps } from './BaseInput';
import { InputPrompt } from './InputPrompt';
import { type Options, optionsOf } from './optionsOf';

export interface SelectInputProps {
  dataProvider?: Options | null;
  /** The list begins with an empty option. */
  addEmptyValue?: boolean;
  /** The number 1 is not the text "1". */
  strictCompareValues?: boolean;
  showLabelAsValue?: boolean;
  /** A text that is not in the list may be typed, too. */
  enableInput?: boolean;
}

/** A choice from a list. */
export class SelectInput extends BaseInput<SelectInputProps, { typed: string | null }> {
  static override defaultProps: Partial<BaseInputProps & SelectInputProps> = {
    ...BaseInput.defaultProps,
    showLabelAsValue: true,
  };

  override getInitialState() {
    return { ...super.getInitialState(), typed: null };
  }

  private get _options(): Option[] {
    const provider = optionsOf(this.props.dataProvider);
    return provider ? FormUtil.getOptionsList(provider, provider.labelField, this.props.addEmptyValue) : [];
  }

  /** Options are given back as text. */
  private readonly _onChange = (value: unknown): void => {
    this.setState({ typed: null });
    this.onCommit(String(value ?? ''));
  };

  /** A typed text may name an option by its value or by its label. */
  private readonly _onType = ({ target }: ChangeEvent<HTMLInputElement>): void => {
    const typed = target.value;
    const named = ['value' as const, 'label' as const].map((member) =>
      this._options.find((option) => looselyEqual(option[member], typed)),
    );
    const option = named.find(Boolean);
    this.onCommit(option ? String(option.value) : typed);
    this.setState({ typed });
  };

  /** A choice is committed when it is made. */
  override onBlur(event: FocusEvent): void {
    this.setState({ focused: false, typed: null });
    if (!this.props.onBlur) return;
    this.props.onBlur(event);
    this.onCommit(this.state.value);
  }

  override formatValue(value: any): any {
    const { formatValue, showLabelAsValue, strictCompareValues } = this.props;
    if (value === null || value === undefined) return '';
    if (formatValue) return formatValue(value);
    const isChosen = (option: Option) => (strictCompareValues ? option.value === value : looselyEqual(option.value, value));
    const option = showLabelAsValue && this._options.find(isChosen);
    return option ? option.label : value;
  }

  protected override renderPrompt(): ReactNode {
    const { baseClassName, prompt } = this.props;
    return this.state.focused || this.state.value ? null : <InputPrompt {...{ baseClassName, prompt }} />;
  }

  protected override renderInput(): ReactNode {
    const { enableInput } = this.props;
    const { typed, value } = this.state;
    return (
      <EditableSelect
        className={enableInput ? 'enable-input' : null}
        options={this._options}
        value={value}
        text={typed ?? String(this.formatValue(value))}
        editable={enableInput}
        inputProps={{ ...this.inputProps, onChange: this._onType }}
        onValueCommit={this._onChange}
      />
    );
  }
}
