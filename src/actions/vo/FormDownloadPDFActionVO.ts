import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormDownloadPDFActionVO extends ActionVO {
  declare readonly type: 'FormDownloadPDFActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
  /** Checks first whether a return that can no longer be edited was computed by an older engine. */
  standalone = false;
  /** Hands the PDF to printing instead of saving it. */
  printOnly = false;
}
