import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormShowXMLActionVO extends ActionVO {
  form!: DBForm;
  hideOperationButtons = false;
}
