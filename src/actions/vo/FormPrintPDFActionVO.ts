import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormPrintPDFActionVO extends ActionVO {
  form!: DBForm;
  afterPrint?: (() => void) | null;
}
