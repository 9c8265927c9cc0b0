/*
 * Ties one input to its label, its help, its errors and, inside a FormContext provider, to a form.
 * Once mounted it is registered there, and the form calls getValidators and reads inputRef
 * whenever it checks its data. Each drawing clones the input with value, errors and callbacks that
 * come from the context first and from the props otherwise. Outside a form the context holds null
 * callbacks and no errors, so the same getters fall back to the props.
 */
import { Component, cloneElement, createRef, type ReactElement, type ReactNode } from 'react';
import { ErrorBoundary } from '#ui/ErrorBoundary';
import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';
import type { Help } from '../FieldHelpAction';
import { FieldHelpItem } from '../FieldHelpItem';
import type { BaseInput, BaseInputProps } from './BaseInput';
import { FormContext } from './FormContext';
import { FormFieldHelpExtension } from './FormFieldHelpExtension';
import { RequiredValidator } from './RequiredValidator';
import type { Validator } from './Validator';

export interface FormFieldProps extends BaseInputProps {
  help?: Help;
  /** Where the help opens. */
  helpDisplay?: 'popover' | 'inline';
  /**
   * Leaves out the drawn label only; a text label still serves as the title of the field.
   */
  hideLabel?: boolean;
  renderLabel?: (data: object) => ReactNode;
  /** The input, or else the one child. */
  input?: ReactElement<any>;
  children?: ReactElement<any>;
  /** Outside a form: Enter was pressed. */
  onSubmit?: () => void;
}

/** Gives an input its label, its help and its place in a form; the input gets all properties of the field. */
export class FormField<P = object> extends Component<P & FormFieldProps, { isHelpDisplayed: boolean }> {
  static override contextType = FormContext.CONTEXT;
  declare context: FormContext;
  static defaultProps: Partial<FormFieldProps> = { baseClassName: 'kavel-inputs', visible: true, helpDisplay: 'popover' };

  /**
   * The form reads `refused` of the input through this when it validates.
   */
  readonly inputRef = createRef<BaseInput>();
  override state = { isHelpDisplayed: false };
  /**
   * Made once per instance, so label and input stay tied together from one drawing to the next.
   */
  private readonly _id = UIDUtil.createUID2('field');

  override componentDidMount(): void {
    this.context.onInit?.(this as FormField);
  }

  override componentWillUnmount(): void {
    this.context.onRemoved?.(this as FormField);
  }

  get displayName(): string {
    return `${ClassUtil.getClassName(this)} ${this.props.name}`;
  }

  private get _inputId(): string {
    return this.props.inputId ?? this._id;
  }

  /**
   * Inside a form its record decides, even where it holds undefined; the value property is then
   * ignored.
   */
  get value(): any {
    return this.context.onGetValue ? this.context.onGetValue(this as FormField) : this.props.value;
  }

  get errors(): string[] {
    const problems = this.context.errors[this.props.name ?? ''];
    // An empty list from the form counts as none, so errors given as a property show again once
    // the form finds nothing wrong.
    return problems?.length ? problems.map(({ msg }) => msg) : (this.props.errors ?? []);
  }

  /**
   * The callback of the form replaces the one in the props; the two are not both called.
   */
  get onChangeCallback() {
    return this.context.onChange ?? this.props.onChange;
  }

  get onValidateCallback() {
    return this.context.onValidate ?? this.props.onValidate;
  }

  get onSubmitCallback() {
    const { onSubmit } = this.context;
    // The field passes itself along, so that the form can compare its name with submitField.
    return onSubmit ? () => onSubmit(this as FormField) : this.props.onSubmit;
  }

  /** Those of the field and of its input, one of each class. */
  getValidators(): Validator[] {
    const { required, validators = [] } = this.props;
    const input = this.getInput().props;
    const all: Validator[] = [...validators, ...(input.validators ?? [])];
    if (required || input.required) all.push(new RequiredValidator());
    // The first of a class wins: validators of the field come before those of the input, and the
    // added RequiredValidator is dropped if one was given. Two of one class with different
    // settings therefore shrink to the first.
    return all.filter((validator, index) => all.findIndex((other) => other.constructor === validator.constructor) === index);
  }

  getInput(): ReactElement<any> {
    const { children, input } = this.props;
    return input ?? children ?? <ErrorBoundary error={new Error('No input provided!')} />;
  }

  readonly onInlineHelpOpen = (): void => this.setState({ isHelpDisplayed: true });

  readonly onInlineHelpClose = (): void => this.setState({ isHelpDisplayed: false });

  /**
   * An arrow function, because the input gets it as a bare callback. The help comes after the
   * extensions of the input, and a renderExtensions property has the last word on the whole list.
   */
  readonly renderExtensions = (_props: object, list: ReactElement[]): ReactElement[] => {
    const { help, helpDisplay, renderExtensions } = this.props;
    const onShow = helpDisplay === 'inline' ? this.onInlineHelpOpen : undefined;
    const isOffered = help && !this.state.isHelpDisplayed;
    const all = isOffered ? [...list, <FormFieldHelpExtension key="help" help={help} onShow={onShow} />] : list;
    return renderExtensions ? renderExtensions(this.props, all) : all;
  };

  renderInput(input: ReactElement<any> = this.getInput()): ReactNode {
    // Children and input are taken out, or the clone would receive itself as its own child.
    const { children, input: _input, ...props } = this.props;
    if (input.type === ErrorBoundary) return input;
    // Order matters: the properties of the field override those of the input, and the computed
    // ones below override both. The ref replaces one that the input element already had.
    return cloneElement(input, {
      ...props,
      inputId: this._inputId,
      validators: this.getValidators(),
      renderExtensions: this.renderExtensions,
      errors: this.errors,
      value: this.value,
      onChange: this.onChangeCallback,
      onSubmit: this.onSubmitCallback,
      onValidate: this.onValidateCallback,
      ref: this.inputRef,
    });
  }

  renderLabel(): ReactNode {
    const { disabled, hideLabel, label, name, renderLabel, required } = this.props;
    if (!label || hideLabel) return null;
    const inputId = this._inputId;
    // A custom label gets inputId, which it needs to point at the input.
    if (renderLabel)
      return renderLabel({ disabled, name, required, errors: this.errors, label, inputId, mobile: this.context.mobile });
    return <label htmlFor={inputId}>{label}</label>;
  }

  renderInlineHelp(): ReactNode {
    const { help, helpDisplay } = this.props;
    if (!help || helpDisplay !== 'inline' || !this.state.isHelpDisplayed) return null;
    return (
      <div className="fieldHelp">
        <FieldHelpItem help={help} onHide={this.onInlineHelpClose} />
      </div>
    );
  }

  getTitle(): string | undefined {
    const { label } = this.props;
    // Errors take precedence, joined as in "a, b"; a label that is no string cannot stand in a
    // title attribute and is left out.
    return this.errors.join(', ') || (typeof label === 'string' ? label : undefined);
  }

  renderContent(): ReactNode {
    return (
      <>
        <div className="fieldHeader">{this.renderLabel()}</div>
        <div className="fieldContent" title={this.getTitle()}>
          {this.renderInput()}
        </div>
        {this.renderInlineHelp()}
      </>
    );
  }

  private _getClassName(): string {
    const { className, disabled, required } = this.props;
    const states = [
      this.errors.length && 'error',
      this.context.mobile && 'mobile',
      disabled && 'disabled',
      required && 'required',
    ];
    return ['kavel-forms-FormField', ClassUtil.getClassName(this), className, ...states].filter(Boolean).join(' ');
  }

  override render(): ReactNode {
    const { name = '', visible } = this.props;
    // A hidden field draws nothing but stays mounted, so it remains registered and the form still
    // runs its validators.
    if (!visible) return null;
    return (
      <ErrorBoundary errorLocation={this.displayName}>
        <div className={this._getClassName()} data-testid={`FormField-${name}`}>
          {this.renderContent()}
        </div>
      </ErrorBoundary>
    );
  }
}
