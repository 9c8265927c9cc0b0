import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

export class FormDownloadJSONActionVO extends ActionVO {
  declare readonly type: 'FormDownloadJSONActionVO';
  form!: DBForm;
  resultFunction?: ((result: any) => void) | null;
}
