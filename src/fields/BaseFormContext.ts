import { createContext } from 'react';
import type { BaseField } from './BaseField';
import type { BaseForm } from './BaseForm';
import type { FormEditor } from './FormEditor';

/** What a form hands down to its fields, nested forms and groups; outside any form there is none of it. */
export class BaseFormContext {
  static readonly CONTEXT = createContext(new BaseFormContext());

  /** The record that the fields edit. */
  data: any = null;
  /** Only commits are written: fields say nothing while the user types. */
  omitChange = false;
  /** The generic editor, where there is one. */
  editorContent: FormEditor | null = null;
  parentForm?: BaseForm;
  onInit: ((field: BaseField) => void) | null = null;
  onRemoved: ((field: BaseField) => void) | null = null;
  onChange: ((field: BaseField, path: string, value: unknown) => void) | null = null;
  onCommit: ((field: BaseField, path: string, value: unknown) => void) | null = null;
}
