/*
 * Hands over to the online edition; the catalogue form may be null, the other fields undefined.
 */
import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

export class PrzejdzDoZelvoOnlineActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoOnlineActionVO';
  formDef!: DBFormDef | null;
  partner?: string;
  title?: string;
  className?: string;
}
