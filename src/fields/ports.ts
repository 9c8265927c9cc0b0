import type { FormFieldDef } from './FormFieldDef';

/** What field definitions ask of the folders above them. The application fills these in at start. */
export const ports = {
  /** The outcome of a field's converted validation formula over the form's values: a message, or nothing. */
  runValidationFunction: (_values: any, _formData: any, _def: FormFieldDef): unknown => null,
};
