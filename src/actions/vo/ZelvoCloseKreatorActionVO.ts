import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class ZelvoCloseKreatorActionVO extends ActionVO {
  declare readonly type: 'ZelvoCloseKreatorActionVO';
  /** Goes back to the list. */
  goHome = true;
  /** The wizard's return, whose temporary copy is dropped. */
  form!: DBForm | null;
}
