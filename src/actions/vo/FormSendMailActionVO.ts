import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormSendMailActionVO extends ActionVO {
  form!: DBForm;
  format?: string;
}
