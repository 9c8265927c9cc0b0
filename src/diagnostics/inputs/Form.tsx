import { Component, createRef, type ReactNode } from 'react';
import type { BaseField } from '#fields/BaseField';
import { BaseForm } from '#fields/BaseForm';
import { FormErrorVO } from '#fields/FormErrorVO';
import type { FormErrors } from '#ui/FormUtil';

type Data = Record<string, unknown>;
/** Told of an edit, with all that is in the form. */
type Report = (name: string, value: unknown, data: Data) => void;

interface FormProps {
  /** What the fields begin with: they edit a copy. */
  data: Data;
  className?: string;
  children?: ReactNode;
  onChange?: Report;
  onCommit?: Report;
  onValidate?: (valid: boolean, errors: FormErrors) => void;
  /** The data are handed over whether or not they are right. */
  onSubmit?: (data: Data, valid: boolean, errors: FormErrors) => void;
}

/** A form that leaves the given record alone, and knows what is wrong by the names of its fields. */
export class Form extends Component<FormProps> {
  private readonly _form = createRef<BaseForm>();
  private _given = this.props.data;
  private _data = { ...this.props.data };
  private _errors: FormErrors = {};

  /** Checks all fields that can be edited. */
  validate(): { valid: boolean; errors: FormErrors } {
    const form = this._form.current!;
    form.commitInputs();
    this._errors = {};
    for (const field of form.fields) if (!field.isDisabled()) this._check(field, field.getValue());
    return this._tell();
  }

  readonly submit = (): void => {
    const { errors, valid } = this.validate();
    this.props.onSubmit?.(this._data, valid, errors);
  };

  private _check(field: BaseField, value: unknown): void {
    const { errLabel, label } = field.props;
    const messages = field.fieldDef!.validate(value, this._data, null, true);
    field.showValidationErrors();
    const name = field.fieldName;
    if (messages.length) this._errors[name] = messages.map((message) => new FormErrorVO(message, name, errLabel || label));
    else delete this._errors[name];
  }

  private _tell(): { valid: boolean; errors: FormErrors } {
    const errors = { ...this._errors };
    const valid = !Object.keys(errors).length;
    this.props.onValidate?.(valid, errors);
    return { valid, errors };
  }

  /** What is being typed is judged when it is done. */
  private readonly _change = (_field: BaseField, name: string, value: unknown): void => {
    delete this._errors[name];
    this.props.onChange?.(name, value, this._data);
  };

  private readonly _commit = (field: BaseField, name: string, value: unknown): void => {
    this._check(field, value);
    this.props.onCommit?.(name, value, this._data);
    this._tell();
  };

  override render() {
    const { children, className, data } = this.props;
    if (data !== this._given) {
      this._given = data;
      this._data = { ...data };
    }
    return (
      <BaseForm
        ref={this._form}
        className={className}
        data={this._data}
        onChange={this._change}
        onCommit={this._commit}
        onSubmit={this.submit}
      >
        {children}
      </BaseForm>
    );
  }
}
