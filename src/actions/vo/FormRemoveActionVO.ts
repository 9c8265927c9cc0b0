import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormRemoveActionVO extends ActionVO {
  declare readonly type: 'FormRemoveActionVO';
  form!: DBForm;
  /** Removes for good instead of moving to the bin. */
  permament = false;
}
