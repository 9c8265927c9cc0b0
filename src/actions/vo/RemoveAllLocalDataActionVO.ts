/*
 * Carries no data, so a sender cannot limit the removal to a part.
 */
import { ActionVO } from '../ActionVO';

export class RemoveAllLocalDataActionVO extends ActionVO {
  declare readonly type: 'RemoveAllLocalDataActionVO';
}
