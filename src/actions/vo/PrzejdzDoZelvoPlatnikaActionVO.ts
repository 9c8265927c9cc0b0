import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

/** Hands over to the program for payers of wages. */
export class PrzejdzDoZelvoPlatnikaActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoPlatnikaActionVO';
  formDef!: DBFormDef;
  partner?: string;
}
