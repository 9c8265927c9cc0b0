import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

/** Hands over to the forms edition. */
export class PrzejdzDoBriskoActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoBriskoActionVO';
  searchText?: string;
  formDef!: DBFormDef | null;
  partner?: string;
}
