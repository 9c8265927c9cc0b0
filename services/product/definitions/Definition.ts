import type { FormFields } from '#model/FormFields';
import type { Declaration } from '../writeDeclaration';

/** A field of a form that opens by itself. */
export interface FieldDefinition {
  id: string;
  label: string;
  /** A type of the application's fields. Amounts and other numbers are never below 0. */
  type: string;
  /** The share of the page's width, in twelfths. */
  width?: number;
  /** What stands there in a new form, the options of a list, or the formula of a computed field. */
  value?: string;
  /** The least and the largest number, or the first and the last day. */
  from?: number | string;
  to?: number | typeof TODAY;
  /** The most characters of a text, where its type does not tell. */
  maxChars?: number;
  /** A formula that gives a message when something else is wrong. */
  check?: string;
  required?: true;
  format?: string;
  /** Tells whether the form corrects one that was filed. */
  purpose?: true;
  /** The member of a taxpayer's record that the field holds, and the group of fields that are of one taxpayer. */
  field?: string;
  table?: string;
}

export interface SectionDefinition {
  title: string;
  fields: FieldDefinition[];
}

/** A form that is filled in by itself: what it asks, and what it becomes when it is sent. */
export interface FormDefinition {
  sections: SectionDefinition[];
  /** Fields that nobody sees: what a document notes of itself, and formulas that act. */
  hidden?: FieldDefinition[];
  /** What to know before the form is printed. */
  printing?: string;
  /** Its declaration, if it is sent. A form that goes with another one finds that among the others of its document. */
  declare?: (form: FormFields, others: FormFields[]) => Declaration;
}

/** A field as a row: a text unless told otherwise. */
export type Row = [id: string, label: string, type?: string, more?: Omit<FieldDefinition, 'id' | 'label' | 'type'>];

export function section(title: string, rows: Row[]): SectionDefinition {
  return { title, fields: rows.map(([id, label, type = 't', more]) => ({ id, label, type, ...more })) };
}

/** The day on which a form is filled in, as the last one that a field takes. */
export const TODAY = 'today';
