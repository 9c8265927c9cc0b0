/*
 * Carries no data: the type alone is the command to show the menu.
 */
import { ActionVO } from '../ActionVO';

export class MainMenuShowActionVO extends ActionVO {
  declare readonly type: 'MainMenuShowActionVO';
}
