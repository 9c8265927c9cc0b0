import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormEdeklRefreshStatusActionVO extends ActionVO {
  form!: DBForm;
}
