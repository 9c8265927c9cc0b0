/*
 * Hands over to the desktop program; the catalogue form may be null, and texts that the sender
 * leaves out stay undefined, with no defaults here.
 */
import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

export class PrzejdzDoZelvoDesktopActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoZelvoDesktopActionVO';
  formDef!: DBFormDef | null;
  partner?: string;
  title?: string;
  className?: string;
  content?: string;
  yesLabel?: string;
  /** An edition, as in `Config`. */
  appType?: string;
  actionName?: string;
}
