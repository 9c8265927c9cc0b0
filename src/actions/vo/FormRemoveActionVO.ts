import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormRemoveActionVO extends ActionVO {
  form!: DBForm;
  /** Removes for good instead of moving to the bin. */
  permament = false;
}
