import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class ZelvoCloseKreatorActionVO extends ActionVO {
  /** Goes back to the list. */
  goHome = true;
  /** The wizard's return, whose temporary copy is dropped. */
  form!: DBForm | null;
}
