import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormDuplicateActionVO extends ActionVO {
  form!: DBForm;
}
