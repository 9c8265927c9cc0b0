import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormPreviewActionVO extends ActionVO {
  declare readonly type: 'FormPreviewActionVO';
  form!: DBForm | null;
  /** The text of an e-declaration. */
  edekXML?: string | null;
  title?: string | null;
  onClose?: (() => void) | null;
  /** Called with the PDF once it is there. */
  onSetPDF?: ((pdf: any) => void) | null;
}
