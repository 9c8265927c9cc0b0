import { Component, createRef, type FocusEvent, type ReactElement, type ReactNode } from 'react';
import { Config } from '#settings/Config';
import { FormUtil } from '#ui/FormUtil';
import { UIDUtil } from '#util/UIDUtil';
import { classLine } from '../classLine';
import { RequiredValidator } from './RequiredValidator';
import type { Problem, Validator } from './Validator';
import './inputs.css';

export interface BaseInputProps {
  /** The form keeps the value under it. */
  name?: string;
  value?: any;
  /** Messages to show. */
  errors?: string[];
  inputId?: string;
  required?: boolean;
  validators?: Validator[];
  disabled?: boolean;
  visible?: boolean;
  baseClassName?: string;
  className?: string;
  label?: ReactNode;
  /** What lists of errors call the field, in place of its label. */
  errorLabel?: string;
  prompt?: string;
  parseValue?: (value: any, commit: true) => any;
  formatValue?: (value: any) => any;
  /** Small buttons beside the input. */
  renderExtensions?: (props: any, list: ReactElement[]) => ReactElement[];
  /** Told of each edit; with `commit` it has ended. Whoever listens keeps value and errors, and hands them back. */
  onChange?: (name: string, value: any, commit?: true) => void;
  onValidate?: (name: string, problems: Problem[]) => void;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
}

export interface BaseInputState {
  focused: boolean;
  errors: string[];
  value: any;
  /** As in the input. */
  refused: string[];
}

const NONE: string[] = [];

/** An input that stands by itself: it keeps and checks its value, unless an owner does. */
export abstract class BaseInput<P = object, S = object> extends Component<P & BaseInputProps, S & BaseInputState> {
  static defaultProps: Partial<BaseInputProps> = { visible: true, baseClassName: 'kavel-inputs' };

  readonly rootRef = createRef<HTMLDivElement>();
  /** The page that searches a list leaves the focus to inputs of this kind. */
  readonly isNewField = true;
  /** Messages on a text that stands for no value: the value alone looks as if nothing had been typed. */
  refused: string[] = NONE;
  protected readonly _id = UIDUtil.createUID2('input');
  override state = this.getInitialState();

  /** An owner who listens keeps the value and the errors. */
  static getDerivedStateFromProps(
    { errors, onChange, value }: BaseInputProps,
    _state: BaseInputState,
  ): Partial<BaseInputState> | null {
    return onChange ? { errors: errors ?? NONE, value } : null;
  }

  getInitialState(): S & BaseInputState {
    const { errors = NONE, value } = this.props;
    return { focused: false, errors, value, refused: NONE } as S & BaseInputState;
  }

  get displayName(): string {
    return classLine(this, Component).at(-1)!;
  }

  // The value

  /** An edit that goes on. */
  onChange(value: any): void {
    this.updateErrors([]);
    this._refuse(NONE);
    this._keep(value);
    this.props.onChange?.(this.props.name ?? '', value);
  }

  /** An edit that has ended. */
  onCommit(value: any): void {
    const errors = this.validate(value);
    const parsed = this.parseValue(value);
    this.updateErrors(errors);
    this._refuse(value && parsed === null ? errors : NONE);
    this._keep(parsed);
    this.props.onChange?.(this.props.name ?? '', parsed, true);
  }

  protected _keep(value: any): void {
    this.setState({ value } as S & BaseInputState);
  }

  private _refuse(refused: string[]): void {
    this.refused = refused;
    this.setState({ refused } as S & BaseInputState);
  }

  getValidators(): Validator[] {
    const { required, validators = [] } = this.props;
    const isAdded = required && !validators.some((validator) => validator instanceof RequiredValidator);
    return isAdded ? [...validators, new RequiredValidator()] : validators;
  }

  validate(value: any): string[] {
    return this.getValidators().flatMap((validator) => validator.validate(value).map(({ msg }) => msg));
  }

  updateErrors(errors: string[]): void {
    const { name = '', onValidate } = this.props;
    this.setState({ errors } as S & BaseInputState);
    const label = FormUtil.getFieldLabelFromProps(this.props);
    onValidate?.(
      name,
      errors.map((msg) => ({ msg, name, label })),
    );
  }

  hasErrors(): boolean {
    return this.state.errors.length > 0;
  }

  parseValue(value: any): any {
    return this.props.parseValue ? this.props.parseValue(value, true) : value;
  }

  formatValue(value: any): any {
    return this.props.formatValue ? this.props.formatValue(value) : value;
  }

  /** What the input shows: while the user is there just what he typed. */
  getFormattedValue(): any {
    const { focused, value } = this.state;
    return (focused ? value : this.formatValue(value)) ?? '';
  }

  // The focus

  onFocus(event: FocusEvent): void {
    const { target } = event;
    if (Config.isIPhone()) setTimeout(() => target.scrollIntoView({ behavior: 'smooth', block: 'center' }), 200);
    this.setState({ focused: true } as S & BaseInputState);
    this.props.onFocus?.(event);
  }

  onBlur(event: FocusEvent): void {
    this.setState({ focused: false } as S & BaseInputState);
    this.props.onBlur?.(event);
    this.onCommit(this.state.value);
  }

  // Drawing

  protected abstract renderInput(): ReactNode;

  protected renderPrompt(): ReactNode {
    return null;
  }

  renderExtensions(): ReactElement[] {
    return this.props.renderExtensions?.(this.props, []) ?? [];
  }

  getClassName(): string {
    const { baseClassName, className, disabled } = this.props;
    const own = classLine(this, Component).map((name) => `${baseClassName}-${name}`);
    const states = [this.hasErrors() && 'error', this.state.focused && 'focused', disabled && 'disabled'];
    return [...own, className, ...states].filter(Boolean).join(' ');
  }

  getTitle(): string {
    return this.state.errors.join(', ');
  }

  getTestId(): string {
    return `${this.displayName}_${this.props.name ?? ''}`;
  }

  /** What every native control gets. */
  protected get inputProps() {
    const { disabled, errorLabel, inputId = this._id, label, name, prompt, required } = this.props;
    return {
      id: inputId,
      name,
      disabled,
      'aria-label': typeof label === 'string' ? label : (errorLabel ?? prompt ?? name),
      'aria-required': required || undefined,
      'aria-invalid': this.hasErrors() || undefined,
      onFocus: (event: FocusEvent) => this.onFocus(event),
      onBlur: (event: FocusEvent) => this.onBlur(event),
    };
  }

  override render(): ReactNode {
    if (!this.props.visible) return null;
    const extensions = this.renderExtensions();
    return (
      <div ref={this.rootRef} className={this.getClassName()} title={this.getTitle()} data-testid={this.getTestId()}>
        <div className="inputContainer">
          {this.renderInput()}
          {extensions.length > 0 && <div className="extensions">{extensions}</div>}
          {this.renderPrompt()}
        </div>
      </div>
    );
  }
}
