import type { CSSProperties, ReactElement } from 'react';
import type { Validator } from '#checks/ValidationUtil';
import { EventDispatcher } from '#event/EventDispatcher';
import type { SimpleEvent } from '#event/SimpleEvent';
import { UIComponentUtil } from '#ui/UIComponentUtil';
import { ViewComponent } from '#ui/ViewComponent';
import { parseBoolean } from '#util/conversions';
import { BaseFormContext } from './BaseFormContext';
import { FieldTypesUtil } from './FieldTypesUtil';
import type { FormOfComponents } from './FormEditor';
import { FormFieldDef } from './FormFieldDef';
import { isSameValue } from './isSameValue';

type Report = ((field: any, path: string, value: any) => void) | null;

/** What ties a field to its record and describes it; a ready `fieldDef` stands in for all that describes. */
export interface BoundFieldProps {
  /** The member of the record, or "a.b" for the member `b` of the record held in `a`. */
  name?: string;
  /** The record; without one that of the form. */
  data?: any;
  /** The first value of a field without a record. */
  value?: any;
  fieldDef?: FormFieldDef | null;
  type?: string | null;
  format?: string | null;
  label?: string;
  labelComponent?: ReactElement | null;
  field?: string;
  table?: string;
  tableNumber?: string;
  required?: unknown;
  visible?: unknown;
  enabled?: unknown;
  /** A zero is an answer too. */
  allow0?: unknown;
  /** The longest text, where the type sets no limit of its own. */
  maxChars?: number;
  validator?: Validator | null;
  /** Messages to begin with. */
  validationErrors?: { msg: string }[] | null;
  dataProvider?: any;
  trimSpaces?: boolean;
  /** The field is checked at each change of its record, even while the user types in it. */
  validateOnValueChange?: boolean;
  /** Names the field in the form's list of errors in place of its label. */
  errLabel?: string;
  onChange?: Report;
  onCommit?: Report;
  /** The form's definitions; while it is not editable no field is. */
  formData?: FormOfComponents | null;
  inline?: boolean;
  inputStyle?: CSSProperties | null;
}

export interface BoundFieldState {
  value: any;
}

/** Changes of a definition that the field follows. */
const DEF_EVENTS = ['required', 'visible', 'enabled', 'style', 'type', 'errors', 'customLabel'];

/** The fields whose values have changed in their records. */
const unread = new Set<BoundField>();
/** The fields that are about to be checked. A page that is drawn anew asks for all of them at once. */
const unchecked = new Set<BoundField>();

/**
 * The part of a field that nobody sees: it takes its value from a record and follows it, reports edits to the form, checks
 * the value. An edit comes in two grades: a change while the user types, a commit when the edit ends.
 */
export class BoundField<P = object, S = object> extends ViewComponent<P & BoundFieldProps, S & BoundFieldState> {
  static override contextType = BaseFormContext.CONTEXT;
  declare context: BaseFormContext;

  private _fieldDef: FormFieldDef | null = null;
  /** The type and format that the field's own definition was made for. */
  private _defKind = '';
  /** The value as it is now; the state has it from the next drawing on. */
  private _value: any = null;
  /** The record and the value that it held when it was last read; without a record what the owner gave. */
  private _given?: { record: any; value: any };
  /** The messages of the definition may be seen. */
  private _showErrors = false;

  override getInitialState(): S & BoundFieldState {
    return { value: null } as S & BoundFieldState;
  }

  /** The record that the field edits. */
  get data(): any {
    return this.props.data ?? this.context.data;
  }

  get formData(): BoundFieldProps['formData'] {
    return this.props.formData;
  }

  /** Only commits count in this form. */
  get omitChange(): boolean {
    return this.context.omitChange;
  }

  get fieldDef(): FormFieldDef | null {
    return this._fieldDef;
  }

  get fieldName(): string {
    return this.props.name ?? '';
  }

  override get name(): string {
    return `${super.name}.${this._fieldDef?.id ?? ''}`;
  }

  /** New properties may come together with a new record of the form, which the framework would hand over only later. */
  override UNSAFE_componentWillReceiveProps(props: Readonly<P & BoundFieldProps>, context?: any): void {
    this.context = context;
    super.UNSAFE_componentWillReceiveProps(props);
  }

  override _updateProps(props: Readonly<P & BoundFieldProps>): void {
    this._clearBindings();
    const { dataProvider, formData, name } = props;
    const record = (name && (props.data ?? this.context.data)) || null;
    const given = record ? this._getValueFromData(record, name) : (props.value ?? null);
    if (record instanceof EventDispatcher) this.bindTo(record, 'change', name);

    const isFirst = !this._fieldDef;
    const wasRequired = this._fieldDef?.required;
    const def = (this._fieldDef = props.fieldDef ?? this._describe(props));
    this.bindTo(def);
    if (formData instanceof EventDispatcher) this.bindTo(formData, 'change', 'editable');

    // What the user is typing is checked when he has done, unless he has a message before him.
    const isOldMessage = this.shownError && def.required !== wasRequired;
    const isTyping = this.isFocused && !this.shownError && isSameValue(given, this._value);
    if (isOldMessage || (record && given && !isTyping)) this.revalidate();
    const value = this._isOldValue(record, given) ? this._value : given;
    if (isFirst || value !== this._value || dataProvider !== this.props.dataProvider) this._handleValueChange(value);
    if (isFirst) this.context.onInit?.(this as any);
    if (def.hasErrors()) this.showValidationErrors();
  }

  override componentMounted(): void {
    this.context.onInit?.(this as any);
  }

  /** What is typed and not written yet is written before the field goes. */
  override dispose(): void {
    if (!this.disposed) {
      this.commitInput();
      this.context.onRemoved?.(this as any);
    }
    super.dispose();
  }

  /** The definition that the properties describe; it stays the same object while type and format do. */
  private _describe(props: Readonly<BoundFieldProps>): FormFieldDef {
    const { type, format, name = '' } = props;
    const kind = `${type ?? ''}-${format ?? ''}`;
    let def = this._fieldDef;
    const isNew = !def || kind !== this._defKind;
    if (!def || isNew) {
      def = FieldTypesUtil.getFieldDefByType(type, true, format ?? '') ?? new FormFieldDef();
      if (!props.inline) def.style = {};
      def.id = name;
      def.table = props.table;
      def.table_number = props.tableNumber;
      if (!def.maxChars) def.maxChars = props.maxChars;
      this._defKind = kind;
    }
    if (props.validator) def.validator = props.validator;
    def.required = props.required;
    def.visible = props.visible;
    def.enabled = props.enabled;
    def.allow0 = parseBoolean(props.allow0);
    // Without one the definition finds the list of its type, and keeps it.
    if (isNew || props.dataProvider !== this.props.dataProvider) def.dataProvider = props.dataProvider;
    if (typeof props.label === 'string' && props.label) def.label = props.label;
    if (props.labelComponent) def.labelComponent = props.labelComponent;
    if (format) def.format = format;
    if (props.field) def.field = props.field;
    if (props.validationErrors) def.setErrors(props.validationErrors.map(({ msg }) => msg));
    return def;
  }

  /** The record or the definition has changed. */
  override handleDataChange(event: SimpleEvent): void {
    const def = this._fieldDef!;
    if (event.target === def) {
      if (this.disposed || !DEF_EVENTS.includes(event.payload)) return;
      this._showErrors = def.showErrors;
      this.forceUpdate();
      if (event.payload !== 'errors') this.revalidate();
    } else if (event.target === this.formData) {
      this.forceUpdate();
    } else {
      if (!unread.size) queueMicrotask(readRecords);
      unread.add(this as any);
    }
  }

  /** Takes over what the record holds now. */
  readRecord(): void {
    const value = this._getValueFromData();
    if (this._isOldValue(this.data, value)) return;
    // While the user types, only a message that he has before him is checked again.
    const isTyping = this.isFocused && isSameValue(value, this.getValue()) && !this.props.validateOnValueChange;
    if (!isTyping) this._handleValueChange(value);
    if (!isTyping || this.shownError) this.revalidate();
  }

  /** What is given says nothing new, and the user has something else: in a form that hears of it at the end, or without one. */
  private _isOldValue(record: any, value: any): boolean {
    const isKnown = this._given?.record === record && this._given?.value === value;
    this._given = { record, value };
    return isKnown && (!record || (this.isEdited && this.omitChange));
  }

  /** The value that the record holds for the field. */
  _getValueFromData(record: any = this.data, path: string = this.fieldName): any {
    const [member, inner] = path.split('.');
    try {
      if (!record || !path) return null;
      const holder = inner === undefined ? record : record[member];
      return (holder && this._getValueFromDataItem(holder, inner ?? member)) ?? null;
    } catch (error) {
      console.error('BaseField._getValueFromData field:', path, error);
      return null;
    }
  }

  _getValueFromDataItem(record: any, member: string): any {
    return record[member];
  }

  getValue(): any {
    return this._value;
  }

  /** Takes a value; `silent` leaves the drawing to others. */
  setValue(value: any, silent = false): void {
    if (value === this._value) return;
    this._value = value;
    if (silent) UIComponentUtil.mergeState(this, { value });
    else this._setState({ value });
  }

  /** A value has come from the record or from an edit. */
  _handleValueChange(value: any): void {
    if (!this.disposed) this.setValue(value);
  }

  getFormattedValue(): string {
    return this._formatValue(this._value);
  }

  /** The text that stands for a value. */
  _formatValue(value: any): string {
    const text = String(value ?? '');
    return this.props.trimSpaces ? text.trim() : text;
  }

  /** The user is in the field. */
  get isFocused(): boolean {
    return false;
  }

  isDisabled(): boolean {
    return this.formData?.editable === false || !this._fieldDef?.enabled;
  }

  /** The user has typed something that is not committed yet. */
  get isEdited(): boolean {
    return false;
  }

  /** The value that would be written if the user left now. */
  getTypedValue(): any {
    return this.getValue();
  }

  /** Writes what is typed and was not committed yet. */
  commitInput(): void {}

  /**
   * Reports a value to the form and to the owner, and takes it; tells whether it differs from that of the record. A commit
   * is reported in any case.
   */
  dispatchChange(value: any, commit = true, path: string | null = null): boolean {
    const target = path || this.fieldName;
    const old = this._getValueFromData(this.data, target);
    const changed = !isSameValue(value, old);
    if (changed) {
      this.context.onChange?.(this as any, target, value);
      this.props.onChange?.(this, target, value);
    }
    // Who hears of a change may have taken it back, and is not to hear of it again.
    const isWritten = changed && target && this.data && this.context.onChange && !this.omitChange;
    let kept = isWritten ? this._getValueFromData(this.data, target) : value;
    if (commit) {
      this.context.onCommit?.(this as any, target, kept);
      this.props.onCommit?.(this, target, kept);
      // A form that takes only commits may refuse this one.
      if (changed && this.data && this.context.onCommit && this.omitChange) kept = this._getValueFromData(this.data, target);
      if (this.shouldRevalidateOnChange(old, kept)) this.revalidate();
    }
    this._handleValueChange(kept);
    return changed;
  }

  dispatchCommit(value: any, path: string | null = null): boolean {
    return this.dispatchChange(value, true, path);
  }

  shouldRevalidateOnChange(_old: any, _new: any): boolean {
    return true;
  }

  /** Checks the value and gives its messages; `show` also has them shown. */
  validate(show = false): string[] {
    return this._fieldDef?.validate(this._value, this.data, this.formData, show) ?? [];
  }

  /** Checks the value a moment later, when whatever belongs to the edit is done, and shows what is wrong. */
  revalidate(): void {
    if (!unchecked.size) setTimeout(checkFields, 3);
    unchecked.add(this as any);
  }

  /** Shows one message in place of all others. */
  showValidationError(message: unknown): void {
    this._later(4, () => {
      this._fieldDef?.setErrors([String(message)]);
      this.showValidationErrors();
    });
  }

  showValidationErrors(): void {
    this._markErrors(true);
  }

  clearValidationErrors(): void {
    this._markErrors(false);
  }

  /** The message to show, if there is one. */
  get shownError(): string | null {
    return this._showErrors ? (this._fieldDef?.getCurrentError() ?? null) : null;
  }

  private _markErrors(showErrors: boolean): void {
    const def = this._fieldDef;
    if (this.disposed || !def) return;
    def.showErrors = showErrors;
    if (this._showErrors === showErrors) return;
    this._showErrors = showErrors;
    if (def.hasErrors()) this.forceUpdate();
  }

  /** Runs a step later, unless the field has gone by then. */
  protected _later(delay: number, step: () => void): void {
    setTimeout(() => {
      if (!this.disposed) step();
    }, delay);
  }

  protected _setState(state: Partial<BoundFieldState> & Record<string, unknown>): void {
    if (!this.disposed) this.setState(state as any);
  }
}

const readRecords = () => forEachWaiting(unread, (field) => field.readRecord());

const checkFields = () =>
  forEachWaiting(unchecked, (field) => {
    field.validate(true);
    field.showValidationErrors();
  });

function forEachWaiting(waiting: Set<BoundField>, action: (field: BoundField) => void): void {
  const fields = [...waiting];
  waiting.clear();
  for (const field of fields) {
    if (field.disposed) continue;
    try {
      action(field);
    } catch (error) {
      console.error('BoundField', field.name, error);
    }
  }
}
