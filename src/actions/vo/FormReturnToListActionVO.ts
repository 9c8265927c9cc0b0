import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormReturnToListActionVO extends ActionVO {
  form!: DBForm | null;
}
