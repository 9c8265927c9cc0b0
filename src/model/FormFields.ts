import { DBObject } from '#data/DBObject';
import { AppEvent } from '#event/AppEvent';
import { EventDispatcher } from '#event/EventDispatcher';
import { SimpleEvent } from '#event/SimpleEvent';
import { FormFieldDef } from '#fields/FormFieldDef';
import { Config } from '#settings/Config';
import { RecordTree } from '#util/RecordTree';
import { UIDUtil } from '#util/UIDUtil';
import type { DBFormData } from './DBFormData';
import { FormulaLibrary } from './FormulaLibrary';

/** What is wrong with a field, or with the fields of one group of data. */
export interface FieldError {
  id: string;
  label: string;
  /** What a field is called whose label is the number of its position. */
  name?: string;
  /** The place in the list of errors. */
  order: number;
  error?: string;
  group?: true;
  errorFields?: FieldError[];
}

/** A value that was filled in without the user, and the field or the group of data that has brought it. */
export interface FilledValue {
  value: unknown;
  source: string;
}

/** What callers lend for the length of one evaluation. */
const LENT = ['dbForm', 'formData'];

/**
 * The values of one official form, each a member named by its field's id. Formulas of the definition run against this
 * object.
 */
export class FormFields extends FormulaLibrary {
  static readonly TYPE: string = 'com.kavel.data.FormFields';
  /** The members that every one of these objects has; a field may otherwise begin with "_" and is still kept. */
  static CLASS_FIELDS?: readonly string[];
  /** Runs a formula. What it needs comes with the first form definition: the first page does without. */
  static evaluate: (formula: string, values: FormFields, field: FormFieldDef | null) => unknown = () => undefined;

  formData?: DBFormData | null;
  /** The id of the form's definition. */
  typ: string | null;
  _uid = UIDUtil.createUID();
  _id: string | null = null;
  nazwa = '';
  /** What the last check of the whole form found. */
  errorFields: FieldError[] | null = null;
  /** The next layout of the form writes the first values of its fields. */
  _initDefaultValues = false;
  /** What was filled in without the user, by field: it makes way for other data. Only copies of unsaved changes keep it. */
  _filled = new Map<string, FilledValue>();

  constructor(typ: string | null = null) {
    super();
    this.typ = typ;
    this._xmlType = FormFields.TYPE;
    this._serializeEmptyValues = true;
    this._serializeProps.push('id');
    FormFields.CLASS_FIELDS ??= Object.keys(this);
  }

  get id(): string {
    return (this._id ||= UIDUtil.createUID2());
  }

  set id(value: string | null) {
    this._id = value;
  }

  get uid(): string {
    return this._uid;
  }

  override _isSerializedField(name: string): boolean {
    if (LENT.includes(name) || name.startsWith('_tmp_')) return false;
    // A copy of a form that was left before its first layout has yet to get them.
    if (name === '_initDefaultValues') return this._initDefaultValues;
    if (name.startsWith('_') && FormFields.CLASS_FIELDS!.includes(name)) return false;
    const value = (this as any)[name];
    return !(typeof value === 'function' || value instanceof FormFields || value instanceof DBObject);
  }

  /** A field's value, unless told otherwise as a number: 0 for a field without value or with another text. */
  getValue(id: string, asNumber = true): any {
    const [holder, member] = this.locate(id);
    if (!holder) {
      console.error(`FormFields.getValue typ:${this.typ}, id [${id}]`);
      return undefined;
    }
    const value = RecordTree.isDataMember(holder, member) ? holder[member] : undefined;
    if (!asNumber) return value;
    return typeof value === 'string' ? Number.parseFloat(value) || 0 : value === undefined ? 0 : value;
  }

  /** Stores a value that is another one for formulas, and announces it. */
  setValue(id: string, value: any, dispatch = true, notify = true): void {
    const [holder, member] = this.locate(id);
    if (!holder || !RecordTree.isDataMember(holder, member)) {
      console.error(`FormFields.setValue typ:${this.typ}, id [${id}]`);
      return;
    }
    if (isSameForFormulas(holder[member], value)) return;
    holder[member] = value;
    const isInner = holder !== this;
    if (notify) {
      holder.notifyChange?.(member);
      if (isInner) this.notifyChange(id);
    }
    if (dispatch) {
      const announce = (source: EventDispatcher, name: string) =>
        source.dispatchEvent(new SimpleEvent(SimpleEvent.VALUE_CHANGE, source, { name, newValue: value }));
      if (holder instanceof EventDispatcher) announce(holder, member);
      if (isInner) announce(this, id);
    }
  }

  /** Forgets a value and tells nobody. */
  removeValue(id: string): void {
    const [holder, member] = this.locate(id);
    if (holder) delete holder[member];
  }

  /** The object that holds a field's value: for an id such as "a.b" the one that is the value of "a". */
  private locate(id: string): [holder: any, member: string] {
    if (!id.includes('.')) return [this, id];
    const [outer, inner] = id.split('.');
    const holder = RecordTree.isDataMember(this, outer) ? (this as any)[outer] : null;
    return [typeof holder === 'object' ? holder : null, inner];
  }

  /** The definition of a field. While the application is tested an unknown one is an error, otherwise it gets a detached one. */
  getField(id: string): FormFieldDef {
    const def = this.formData?.getFieldById(id);
    if (def) return def;
    const message = `FormFields.getField, typ: ${this.typ}, invalid field: ${id}`;
    if (Config.IS_TESTING || Config.DEBUG) throw new Error(message);
    console.error(message);
    return FormFieldDef.createDef(id);
  }

  /**
   * The value of a formula: an empty text for none and for one made with an empty field, 0 for what is no number. A formula
   * that fails is logged and gives an empty text, or fails here with `throwError`.
   */
  przelicz(formula: string, field: FormFieldDef | null = null, showError = true, throwError = false): any {
    try {
      const value = FormFields.evaluate(formula, this, field) ?? '';
      if (Number.isNaN(value) || value === 'NaN') return 0;
      return typeof value === 'string' && value.includes('undefined') ? '' : value;
    } catch (error) {
      if (showError || Config.DEBUG || Config.IS_TESTING) {
        const place = `Typ formularza:${this.typ}, Pole: ${field?.id ?? '?'}`;
        console.error(`FormFields.przelicz. Błąd obliczania pola. ${place} - FUNC ERROR: [${formula}] er:`, error);
      }
      if (throwError) throw error;
      return '';
    }
  }

  /** Has the editor fill transfer titles, countries and document numbers again: those of the fields, or all. */
  initComplexFields(ids: string[] | null = null): void {
    this.dispatchEvent(new AppEvent(AppEvent.FORM_FIELD_COMPLEX_INIT, this, ids));
  }

  initComplexField(id: string): void {
    this.initComplexFields([id]);
  }

  override dispose(): void {
    super.dispose();
    this.formData = null;
    this.dbForm = null;
  }
}

/** Whether two values are equal as formulas compare them: 0 is the same as an empty text. */
function isSameForFormulas(a: unknown, b: unknown): boolean {
  const isObject = (value: unknown) => typeof value === 'object' && value !== null;
  // biome-ignore lint/suspicious/noDoubleEquals: formulas compare loosely
  return isObject(a) || isObject(b) ? a === b : a == b;
}
