import type { ReactElement, ReactNode } from 'react';
import { AutoCompleteInput } from './AutoCompleteInput';
import { BankAccountNumberValidator } from './BankAccountNumberValidator';
import { CheckBoxInput } from './CheckBoxInput';
import { DateInput, type DateInputProps } from './DateInput';
import { EmailValidator } from './EmailValidator';
import { FormField } from './FormField';
import { NumberInput, type NumberInputProps } from './NumberInput';
import { SelectInput, type SelectInputProps } from './SelectInput';
import { TextAreaInput, type TextAreaInputProps } from './TextAreaInput';
import { TextInput, type TextInputProps } from './TextInput';

/** The fields of a form, each with its input. They are classes since their names are classes of style, too. */

export class InputField extends FormField<TextInputProps> {
  override getInput(): ReactElement {
    return <AutoCompleteInput />;
  }
}

/** The same, for forms that name it so. */
export class InputField2 extends InputField {}

export class EmailField extends FormField<TextInputProps> {
  override getInput(): ReactElement {
    return <TextInput type="email" validators={[new EmailValidator()]} />;
  }
}

export class BankAccountNumberField extends FormField<TextInputProps> {
  override getInput(): ReactElement {
    return <TextInput validators={[new BankAccountNumberValidator()]} />;
  }
}

export class FormTextAreaField extends FormField<TextInputProps & TextAreaInputProps> {
  override getInput(): ReactElement {
    return <TextAreaInput />;
  }
}

export class SelectField extends FormField<SelectInputProps> {
  override getInput(): ReactElement {
    return <SelectInput />;
  }
}

export class NumberField extends FormField<TextInputProps & NumberInputProps> {
  override getInput(): ReactElement {
    return <NumberInput />;
  }
}

export class DateField extends FormField<TextInputProps & DateInputProps> {
  override getInput(): ReactElement {
    return <DateInput />;
  }
}

/** The label stands beside the box. */
export class FormCheckBoxField extends FormField {
  override getInput(): ReactElement {
    return <CheckBoxInput />;
  }

  override renderContent(): ReactNode {
    return (
      <>
        <div className="fieldContent" title={this.getTitle()}>
          {this.renderInput()}
        </div>
        {this.renderInlineHelp()}
      </>
    );
  }
}
