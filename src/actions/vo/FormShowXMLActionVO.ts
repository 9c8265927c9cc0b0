import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormShowXMLActionVO extends ActionVO {
  declare readonly type: 'FormShowXMLActionVO';
  form!: DBForm;
  hideOperationButtons = false;
}
