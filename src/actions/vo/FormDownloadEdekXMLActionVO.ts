/*
 * Asks for the e-declaration XML of one document; the callback may be undefined or null.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormDownloadEdekXMLActionVO extends ActionVO {
  declare readonly type: 'FormDownloadEdekXMLActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
}
