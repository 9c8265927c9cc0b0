import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormEdeklShowSendUPOActionVO extends ActionVO {
  form!: DBForm;
  onClose?: (() => void) | null;
}
