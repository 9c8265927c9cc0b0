import { ActionVO } from '../ActionVO';

/** Hands over to the edition for companies. */
export class PrzejdzDoLotwenOnlineActionVO extends ActionVO {
  declare readonly type: 'PrzejdzDoLotwenOnlineActionVO';
}
