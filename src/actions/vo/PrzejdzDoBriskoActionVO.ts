import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './records';

/** Hands over to the forms edition. */
export class PrzejdzDoBriskoActionVO extends ActionVO {
  formDef!: DBFormDef | null;
  partner?: string;
}
