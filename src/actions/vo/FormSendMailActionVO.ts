/*
 * Names the document to mail; without a chosen format the field stays undefined.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormSendMailActionVO extends ActionVO {
  declare readonly type: 'FormSendMailActionVO';
  form!: DBForm;
  format?: string;
}
