import { ActionVO } from '../ActionVO';

/** Shows the help on error 414 of sending. */
export class Show414PageActionVO extends ActionVO {
  declare readonly type: 'Show414PageActionVO';
}
