import { Component, type CSSProperties, type ReactNode } from 'react';
import { FormUtil } from '#ui/FormUtil';
import { firstErrors, showErrorSummary } from '#ui/showErrorSummary';
import { ArrayUtil } from '#util/ArrayUtil';
import { copyDeep } from '#util/copyDeep';
import { FormContext } from './FormContext';
import type { FormField } from './FormField';
import type { Problem, Validator } from './Validator';

type Data = Record<string, any>;
/** By the names of the fields. */
type Problems = Record<string, Problem[]>;
type Report = (name: string, value: any, data: any) => void;

interface FormProps {
  /** What the fields begin with: they edit a copy. */
  data: object;
  /** The copy is deep and keeps the classes of records. */
  typedClone?: boolean;
  errors?: Problems;
  /** Given all data; each problem names its field. */
  validators?: Validator[];
  /** The one field in which Enter submits the form; without it any does. */
  submitField?: string;
  mobile?: boolean;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
  onChange?: Report;
  onCommit?: Report;
  onValidate?: (valid: boolean, errors: Problems) => void;
  /** The data are handed over whether or not they are right. */
  onSubmit?: (data: any, valid: boolean, errors: Problems) => void;
}

interface FormState {
  errors: Problems;
  valid: boolean;
  data: Data;
  /** The record that was copied. */
  orgData: object | null;
}

/** A form that leaves the given record alone, and knows what is wrong by the names of its fields. */
export class Form extends Component<FormProps, FormState> {
  /** The fields that are there, in the order in which they came. */
  fields: FormField[] = [];
  override state: FormState = { errors: this.props.errors ?? {}, valid: true, data: {}, orgData: null };
  /** As they are now; the state has them from the next drawing on. */
  private _errors = this.state.errors;

  static getDerivedStateFromProps({ data, typedClone }: FormProps, { orgData }: FormState): Partial<FormState> | null {
    return data === orgData ? null : { data: typedClone ? copyDeep(data) : { ...data }, orgData: data };
  }

  /** Lists all that is wrong, of one field no more than fits. */
  static showValidationErrors(errors: Problems): void {
    const lines = Object.values(errors).flatMap((problems) => firstErrors(problems));
    if (lines.length) showErrorSummary(lines);
  }

  getFields(): FormField[] {
    return this.fields;
  }

  /** By name; of several with one name the last. */
  get fieldsDict(): Record<string, FormField> {
    return Object.fromEntries(this.fields.map((field) => [field.props.name ?? '', field]));
  }

  getFieldsDict(): Record<string, FormField> {
    return this.fieldsDict;
  }

  getFieldByName(name: string): FormField | undefined {
    return this.fieldsDict[name];
  }

  readonly fieldInit = (field: FormField): void => {
    this.fields.push(field);
  };

  readonly fieldRemoved = (field: FormField): void => {
    this.fields = this.fields.filter((other) => other !== field);
  };

  readonly fieldValue = (field: FormField): any => this.state.data[field.props.name ?? ''];

  readonly fieldChange = (name: string, value: any, commit?: true): void => {
    const { data } = this.state;
    if (data[name] !== value) {
      data[name] = value;
      this.forceUpdate();
      this.props.onChange?.(name, value, data);
    }
    if (commit) this.props.onCommit?.(name, value, data);
  };

  readonly fieldValidate = (name: string, problems: Problem[]): void => {
    this._tell({ ...this._errors, [name]: problems });
  };

  readonly fieldSubmit = (field?: FormField): void => {
    const { submitField } = this.props;
    if (!submitField || !field || field.props.name === submitField) this.submit();
  };

  submit(): void {
    const { errors, valid } = this.validate();
    this.props.onSubmit?.(this.state.data, valid, errors);
  }

  /** Checks all fields that can be edited, and the whole. */
  validate(): { valid: boolean; errors: Problems } {
    const { data } = this.state;
    const ofFields = this.fields
      .filter((field) => !field.props.disabled)
      .flatMap((field) => {
        const { name = '' } = field.props;
        const label = FormUtil.getFieldLabelFromProps(field.props);
        const problems = field.getValidators().flatMap((validator) => validator.validate(data[name]));
        const refused = field.inputRef.current?.refused ?? [];
        const messages = refused.length ? refused : problems.map(({ msg }) => msg);
        return messages.map((msg): Problem => ({ msg, name, label }));
      });
    const ofForm = (this.props.validators ?? []).flatMap((validator) => validator.validate(data)).filter(({ name }) => name);
    return this._tell(ArrayUtil.toDictOfArrays([...ofFields, ...ofForm], 'name'));
  }

  isValid(errors: Problems): boolean {
    return Object.values(errors).every((problems) => !problems.length);
  }

  private _tell(errors: Problems): { valid: boolean; errors: Problems } {
    const valid = this.isValid(errors);
    this._errors = errors;
    this.setState({ errors, valid });
    this.props.onValidate?.(valid, errors);
    return { valid, errors };
  }

  override render(): ReactNode {
    const { children, className, mobile = false, style } = this.props;
    const { errors, valid } = this.state;
    const context = Object.assign(new FormContext(), {
      onInit: this.fieldInit,
      onRemoved: this.fieldRemoved,
      onSubmit: this.fieldSubmit,
      onGetValue: this.fieldValue,
      onChange: this.fieldChange,
      onValidate: this.fieldValidate,
      mobile,
      errors,
    });
    const classes = ['kavel-forms-Form', className, !valid && 'error'].filter(Boolean).join(' ');
    return (
      <FormContext.CONTEXT.Provider value={context}>
        {/* The browser would load the page anew. */}
        <form className={classes} style={style} noValidate onSubmit={(event) => event.preventDefault()}>
          {children}
        </form>
      </FormContext.CONTEXT.Provider>
    );
  }
}
