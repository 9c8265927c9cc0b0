import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './records';

/** Hands over to the program for payers of wages. */
export class PrzejdzDoZelvoPlatnikaActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoPlatnikaActionVO';
  formDef!: DBFormDef;
  partner?: string;
}
