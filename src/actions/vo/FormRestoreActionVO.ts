/*
 * Counterpart of a removal to the bin: names the document to bring back.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormRestoreActionVO extends ActionVO {
  declare readonly type: 'FormRestoreActionVO';
  form!: DBForm;
}
