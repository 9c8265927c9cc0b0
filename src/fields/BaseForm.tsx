import { Component, type CSSProperties, type KeyboardEvent, type ReactNode } from 'react';
import { PropertyChangeEvent } from '#event/PropertyChangeEvent';
import { FormErrorVO } from '#ui/FormErrorVO';
import { type ErrorLine, firstErrors, showErrorSummary } from '#ui/showErrorSummary';
import type { BaseField } from './BaseField';
import { BaseFormContext } from './BaseFormContext';
import type { FormEditor, FormOfComponents } from './FormEditor';
import { isSameValue } from './isSameValue';
import { TabSequence } from './TabSequence';

/** Told of an edit: the field, the member written, its value, the record that holds it, the field's path. */
type Report = ((field: BaseField, name: string, value: any, record: any, path: string) => void) | null;
type Fields = Record<string, BaseField>;
/** Lists errors of which some belong to no field. */
type Tell = (errors: ErrorLine[]) => void;

export interface BaseFormProps {
  /** The record that the fields edit. */
  data?: any;
  /** The definitions of a form that was made from them. */
  formData?: FormOfComponents | null;
  /** Write only commits. */
  omitChange?: boolean;
  /** Announce every change, not commits alone. */
  notifyChangeEnabled?: boolean;
  /** The enclosing form is the one around this one in the page; otherwise `parentForm` is. */
  useContextParentForm?: boolean;
  parentForm?: BaseForm | null;
  editorContent?: FormEditor | null;
  onChange?: Report;
  /** Told before an edit is written; `preventDefault` takes it back. */
  beforeCommit?: ((event: PropertyChangeEvent) => void) | null;
  onCommit?: Report;
  /** Enter was pressed in the form. */
  onSubmit?: (() => void) | null;
  className?: string | null;
  style?: CSSProperties;
  children?: ReactNode;
}

/** The fields of one record: writes their edits into it, knows which ones are there, checks them all at once. */
export class BaseForm extends Component<BaseFormProps> {
  static readonly MAX_VALIDATION_ERRORS = 20;
  static override contextType = BaseFormContext.CONTEXT;
  declare context: BaseFormContext;
  static defaultProps: Partial<BaseFormProps> = { omitChange: false, notifyChangeEnabled: true, useContextParentForm: true };

  /** The mounted fields in the order in which they came. */
  fields: BaseField[] = [];
  /** The forms within this one, each with a record of its own. */
  private readonly _inner = new Set<BaseForm>();
  private _handedDown = new BaseFormContext();

  get parentForm(): BaseForm | null {
    const { parentForm, useContextParentForm } = this.props;
    return (useContextParentForm ? this.context.parentForm : parentForm) ?? null;
  }

  override componentDidMount(): void {
    this.parentForm?._inner.add(this);
  }

  override componentWillUnmount(): void {
    this.parentForm?._inner.delete(this);
  }

  /** Another record follows: what is typed still belongs to this one. */
  override UNSAFE_componentWillReceiveProps({ data }: Readonly<BaseFormProps>): void {
    if (data !== this.props.data) this.commitInputs();
  }

  getFields(): BaseField[] {
    return this.fields;
  }

  /** By name; of several with one name the last. */
  get fieldsDict(): Fields {
    return Object.fromEntries(this.fields.map((field) => [field.fieldName, field]));
  }

  getFieldsDict(): Fields {
    return this.fieldsDict;
  }

  getFieldByName(name: string): BaseField | undefined {
    return this.fieldsDict[name];
  }

  getFocusedField(): BaseField | null {
    return this.fields.find((field) => field.isFocused) ?? null;
  }

  /** A field stands in the form; it may say so more than once. */
  fieldInit = (field: BaseField): void => {
    if (this.fields.includes(field)) return;
    this.fields.push(field);
    this.props.formData?.addFieldComponent(field.fieldDef!, field);
  };

  fieldRemoved = (field: BaseField): void => {
    this.fields = this.fields.filter((other) => other !== field);
    const { formData } = this.props;
    // Another one may have taken its place already.
    if (formData?.fieldComponentsDict[field.fieldDef!.id] === field) formData.removeFieldComponent(field.fieldDef!);
  };

  /** The record and the member that a path names; null when the inner record of "a.b" is missing. */
  getDataItem(path: string): { record: any; name: string } | null {
    const { data } = this.props;
    const [member, inner] = path.split('.');
    if (inner === undefined) return { record: data, name: member };
    return data[member] ? { record: data[member], name: inner } : null;
  }

  /** Writes an edit into the record and tells of it. */
  fieldChange = (field: BaseField, path: string, value: any, commit = false): void => {
    const { beforeCommit, data, notifyChangeEnabled, omitChange } = this.props;
    const target = data && path && (commit || !omitChange) ? this.getDataItem(path) : null;
    if (!target) return;
    const { name, record } = target;
    const old = record[name];
    if (beforeCommit && !isSameValue(old, value)) {
      const event = new PropertyChangeEvent(record, name, old, value);
      beforeCommit(event);
      if (event.isDefaultPrevented()) return;
    }
    record[name] = value;
    if (commit || notifyChangeEnabled) record.notifyChange?.(name);
    for (const report of [
      notifyChangeEnabled && !isSameValue(old, value) ? ('onChange' as const) : null,
      commit ? ('onCommit' as const) : null,
    ]) {
      if (!report) continue;
      this.props[report]?.(field, name, value, record, path);
      this.parentForm?.props[report]?.(field, name, value, record, path);
    }
  };

  fieldCommit = (field: BaseField, path: string, value: any): void => {
    this.fieldChange(field, path, value, true);
  };

  /** Writes what is typed in the fields and not committed yet. */
  commitInputs(): void {
    for (const field of this.fields) field.commitInput();
    for (const form of this._inner) form.commitInputs();
  }

  /**
   * Checks all fields, those of the forms within it, too, and gives the first error of each; `alert` lists them in an alert,
   * either flag marks the fields.
   */
  validate(alert = true, mark = true): FormErrorVO[] {
    this.commitInputs();
    const errors = BaseForm.validateFields(this.fieldsDict, false, false);
    for (const form of this._inner) errors.push(...form.validate(false, false));
    if (alert || mark) this.showValidationErrors(errors, alert);
    return errors;
  }

  /** Marks the named fields and lists the errors in an alert, or where its owner tells of them. */
  showValidationErrors(errors: (FormErrorVO | string)[], alert: boolean | Tell = true): void {
    BaseForm.showValidationErrors(errors, this.fieldsDict, alert);
  }

  static validateFields(fields: Fields, alert = true, mark = true): FormErrorVO[] {
    const errors: FormErrorVO[] = [];
    for (const [name, field] of Object.entries(fields)) {
      const [message] = field.validate();
      if (message) {
        errors.push(Object.assign(new FormErrorVO(message, name, field.props.errLabel || field.props.label), { field }));
      } else {
        field.clearValidationErrors();
      }
    }
    if (alert || mark) BaseForm.showValidationErrors(errors, fields, alert);
    return errors;
  }

  /** What is wrong stands at the fields, and the first of them gets the focus. An alert lists it only when there is more to say. */
  static showValidationErrors(errors: (FormErrorVO | string)[], fields: Fields = {}, alert: boolean | Tell = true): void {
    if (!errors.length) return;
    const list = errors.map((error) => (typeof error === 'string' ? new FormErrorVO(error) : error));
    const fieldOf = ({ field, name }: FormErrorVO): BaseField | undefined => (name ? (field ?? fields[name]) : undefined);
    for (const error of list) fieldOf(error)?.showValidationError(error.msg);
    if (!alert) return;
    const first = firstOnPage(list.map(fieldOf));
    const goToFirst = () => {
      TabSequence.focusField(first);
      first?.fieldContentRef.current?.scrollIntoView({ block: 'center' });
    };
    // Once the alert has given the focus back.
    const lead = () => setTimeout(goToFirst, 10);
    if (list.every(fieldOf)) {
      lead();
      return;
    }
    const lines = firstErrors(list, BaseForm.MAX_VALIDATION_ERRORS);
    if (typeof alert === 'function') alert(lines);
    else showErrorSummary(lines).then(lead);
  }

  override render() {
    const { children, className, style } = this.props;
    return (
      <BaseFormContext.CONTEXT.Provider value={this._handDown()}>
        {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the Enter key of its fields */}
        <div className={`fields-BaseForm${className ? ` ${className}` : ''}`} style={style} onKeyDown={this._handleKeyDown}>
          {children}
        </div>
      </BaseFormContext.CONTEXT.Provider>
    );
  }

  /** The same object while nothing in it changes: a new one would have every field drawn anew. */
  private _handDown(): BaseFormContext {
    const { data = null, editorContent = null, omitChange = false } = this.props;
    const held = this._handedDown;
    if (held.parentForm && held.data === data && held.editorContent === editorContent && held.omitChange === omitChange) {
      return held;
    }
    return (this._handedDown = Object.assign(new BaseFormContext(), {
      data,
      omitChange,
      editorContent,
      parentForm: this,
      onInit: this.fieldInit,
      onRemoved: this.fieldRemoved,
      onChange: this.fieldChange,
      onCommit: this.fieldCommit,
    }));
  }

  private readonly _handleKeyDown = (event: KeyboardEvent): void => {
    // Enter has a meaning of its own in long texts and on buttons.
    const isTaken = event.defaultPrevented || (event.target as Element).closest('textarea, button, a');
    if (event.key !== 'Enter' || isTaken || !this.props.onSubmit) return;
    this.commitInputs();
    this.props.onSubmit();
  };
}

/** Fields that come with a box join the form after those below them. */
function firstOnPage(fields: (BaseField | undefined)[]): BaseField | undefined {
  const isAbove = (one: BaseField, other: BaseField) => {
    const [above, below] = [one, other].map(({ fieldContentRef }) => fieldContentRef.current);
    return above && below && above.compareDocumentPosition(below) & Node.DOCUMENT_POSITION_FOLLOWING;
  };
  return fields.reduce((first, field) => (!first || (field && isAbove(field, first)) ? field : first), undefined);
}
