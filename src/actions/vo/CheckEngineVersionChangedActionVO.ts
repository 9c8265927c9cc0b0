import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** Checks whether a stored return was computed by an older engine, and offers a correction. */
export class CheckEngineVersionChangedActionVO extends ActionVO {
  declare readonly type: 'CheckEngineVersionChangedActionVO';
  form!: DBForm;
}
