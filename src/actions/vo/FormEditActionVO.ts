import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormEditActionVO extends ActionVO {
  declare readonly type: 'FormEditActionVO';
  form!: DBForm;
  /** Opens the return in the wizard as a correction. */
  correct = false;
}
