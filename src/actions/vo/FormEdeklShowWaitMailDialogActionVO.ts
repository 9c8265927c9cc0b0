import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormEdeklShowWaitMailDialogActionVO extends ActionVO {
  declare readonly type: 'FormEdeklShowWaitMailDialogActionVO';
  /** The forms that still wait for their mail. */
  notReadyForms: DBForm[] = [];
}
