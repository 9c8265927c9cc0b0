import { ActionVO } from '../ActionVO';
import type { DBForm } from './records';

/** Checks whether a stored return was computed by an older engine. */
export class CheckEngineVersionChangedActionVO extends ActionVO {
  form!: DBForm;
  /** Marks the data as computed by the current engine; off: offers a correction. */
  overrideEngineVersion = false;
}
