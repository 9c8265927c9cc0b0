import { createContext } from 'react';
import type { FormField } from './FormField';
import type { Problem } from './Validator';

/** What a form hands to its fields; outside any form there is none of it. */
export class FormContext {
  static readonly CONTEXT = createContext(new FormContext());

  onInit: ((field: FormField) => void) | null = null;
  onRemoved: ((field: FormField) => void) | null = null;
  /** Asked by a field, or by the button that submits the form. */
  onSubmit: ((field?: FormField) => void) | null = null;
  onGetValue: ((field: FormField) => any) | null = null;
  onChange: ((name: string, value: any, commit?: true) => void) | null = null;
  onValidate: ((name: string, problems: Problem[]) => void) | null = null;
  mobile = false;
  errors: Record<string, Problem[]> = {};
}
