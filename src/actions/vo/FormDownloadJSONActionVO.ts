/*
 * Asks for one document as a JSON download; the callback may be undefined or null.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormDownloadJSONActionVO extends ActionVO {
  declare readonly type: 'FormDownloadJSONActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
}
