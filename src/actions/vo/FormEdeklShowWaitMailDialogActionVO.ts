import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormEdeklShowWaitMailDialogActionVO extends ActionVO {
  /** The forms that still wait for their mail. */
  notReadyForms: DBForm[] = [];
}
