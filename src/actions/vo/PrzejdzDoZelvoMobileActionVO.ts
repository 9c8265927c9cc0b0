import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './records';

export class PrzejdzDoZelvoMobileActionVO extends ActionVO {
  formDef!: DBFormDef | null;
  title?: string;
  className?: string;
}
