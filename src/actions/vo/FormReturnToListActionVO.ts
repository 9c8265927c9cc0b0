/*
 * Leads back to the list; the document may be null but has no default.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormReturnToListActionVO extends ActionVO {
  declare readonly type: 'FormReturnToListActionVO';
  form!: DBForm | null;
}
