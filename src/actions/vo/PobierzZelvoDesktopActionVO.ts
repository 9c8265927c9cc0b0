/*
 * Offers the desktop program; the message is optional and undefined unless the sender assigns it.
 */
import { ActionVO } from '../ActionVO';

export class PobierzZelvoDesktopActionVO extends ActionVO {
  declare readonly type: 'PobierzZelvoDesktopActionVO';
  message?: string;
}
