import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** Starts a correction of a return in the wizard; the return itself stays as it is. */
export class FormDuplicateActionVO extends ActionVO {
  declare readonly type: 'FormDuplicateActionVO';
  form!: DBForm;
}
