import type { BaseField } from './BaseField';
import type { FormFieldDef, FormOfFields } from './FormFieldDef';

/** The editor of an official form, as far as the fields on its pages ask it. */
export interface FormEditor {
  /** Shows the formulas of a field to a developer. */
  designFieldFunctions(def: FormFieldDef | null): void;
}

/** The definitions of an official form, with the components that show its fields now. */
export interface FormOfComponents extends FormOfFields {
  /** While it is off no field takes input. */
  readonly editable: boolean;
  /** The files of its package by name, the pictures of its pages among them. */
  readonly files: Readonly<Record<string, Uint8Array<ArrayBuffer>>>;
  readonly fieldComponentsDict: Readonly<Record<string, BaseField>>;
  addFieldComponent(def: FormFieldDef, field: BaseField): void;
  removeFieldComponent(def: FormFieldDef): void;
}
