import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class ZelvoStartKreatorActionVO extends ActionVO {
  declare readonly type: 'ZelvoStartKreatorActionVO';
  /** A stored return to continue. */
  form!: DBForm | null;
  /** Starts a correction. */
  korekta = false;
  /** A statement for the tax office instead of a return. */
  oswiadczenie = false;
  /** Starts from the government's prepared return. */
  twojEpit = false;
  /** The tax year. */
  rok?: string;
}
