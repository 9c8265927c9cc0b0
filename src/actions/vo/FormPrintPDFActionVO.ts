/*
 * Asks to print one document as a PDF; the callback for afterwards may be undefined or null.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormPrintPDFActionVO extends ActionVO {
  declare readonly type: 'FormPrintPDFActionVO';
  form!: DBForm;
  afterPrint?: (() => void) | null;
}
