/*
 * Asks to send one document as an e-declaration; the XML button is suppressed only on request.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormEdeklSendActionVO extends ActionVO {
  declare readonly type: 'FormEdeklSendActionVO';
  form!: DBForm;
  dontShowXmlButton = false;
}
