import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormEdeklSendActionVO extends ActionVO {
  form!: DBForm;
  dontShowXmlButton = false;
}
