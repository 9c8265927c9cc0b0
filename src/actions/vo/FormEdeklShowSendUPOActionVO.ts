/*
 * Names the document whose receipt is shown; the close callback may be undefined or null.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormEdeklShowSendUPOActionVO extends ActionVO {
  declare readonly type: 'FormEdeklShowSendUPOActionVO';
  form!: DBForm;
  onClose?: (() => void) | null;
}
