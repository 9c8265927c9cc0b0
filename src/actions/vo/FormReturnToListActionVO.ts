import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormReturnToListActionVO extends ActionVO {
  declare readonly type: 'FormReturnToListActionVO';
  form!: DBForm | null;
}
