/*
 * Carries no data: the type alone is the command to hide the menu.
 */
import { ActionVO } from '../ActionVO';

export class MainMenuHideActionVO extends ActionVO {
  declare readonly type: 'MainMenuHideActionVO';
}
