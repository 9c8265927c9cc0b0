/*
 * Names the document whose sending status is fetched again; the sender must assign it.
 */
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class FormEdeklRefreshStatusActionVO extends ActionVO {
  declare readonly type: 'FormEdeklRefreshStatusActionVO';
  form!: DBForm;
}
