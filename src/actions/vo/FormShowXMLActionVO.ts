/*
 * Asks to show one document's XML; the operation buttons stay unless the sender hides them.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormShowXMLActionVO extends ActionVO {
  declare readonly type: 'FormShowXMLActionVO';
  form!: DBForm;
  hideOperationButtons = false;
}
