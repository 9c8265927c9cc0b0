/*
 * Asks for one document as an XML download; the callback may be undefined or null.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormDownloadXMLActionVO extends ActionVO {
  declare readonly type: 'FormDownloadXMLActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
}
