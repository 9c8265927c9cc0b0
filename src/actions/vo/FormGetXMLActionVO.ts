/*
 * Asks for a document's XML through a callback; ignoring dates and loading file attachments are
 * both off until the sender sets them.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** The result is the XML text. */
export class FormGetXMLActionVO extends ActionVO {
  declare readonly type: 'FormGetXMLActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
  ignoreDates = false;
  loadFileAttachments = false;
}
