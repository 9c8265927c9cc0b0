import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './records';

export class PrzejdzDoZelvoMobileActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoMobileActionVO';
  formDef!: DBFormDef | null;
  title?: string;
  className?: string;
}
