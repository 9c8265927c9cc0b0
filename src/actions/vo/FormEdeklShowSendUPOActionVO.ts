import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormEdeklShowSendUPOActionVO extends ActionVO {
  declare readonly type: 'FormEdeklShowSendUPOActionVO';
  form!: DBForm;
  onClose?: (() => void) | null;
}
