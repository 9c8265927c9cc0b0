/*
 * Hands over to the mobile edition; the catalogue form may be null, title and class name
 * undefined.
 */
import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

export class PrzejdzDoZelvoMobileActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoMobileActionVO';
  formDef!: DBFormDef | null;
  title?: string;
  className?: string;
}
