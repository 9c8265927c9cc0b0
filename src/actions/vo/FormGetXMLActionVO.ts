import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

/** The result is the XML text. */
export class FormGetXMLActionVO extends ActionVO {
  declare readonly type: 'FormGetXMLActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
  ignoreDates = false;
  loadFileAttachments = false;
}
