import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';
import type { DBObject } from './records';

/** Hands over to the program on the computer. */
export class PrzejdzDoBriskoDesktopActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoBriskoDesktopActionVO';
  /** The type of the action that led here. */
  action?: string;
  /** "download", "downloadEdit" or "functionNotAviable". */
  actionType?: string;
  form!: DBObject | null;
  title?: string | null;
  description?: string | null;
  showMail?: boolean;
  formDef!: DBFormDef | null;
}
