import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormDownloadJSONActionVO extends ActionVO {
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
}
