import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** A document's menu action, under a type of `ActionsTypes`. */
export class FormActionVO extends ActionVO {
  constructor(
    type: string,
    public form: DBForm,
    /** The action comes from the editor. */
    public fromEditor = false,
  ) {
    super(type);
  }
}
