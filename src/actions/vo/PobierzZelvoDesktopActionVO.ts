import { ActionVO } from '../ActionVO';

export class PobierzZelvoDesktopActionVO extends ActionVO {
  message?: string;
}
