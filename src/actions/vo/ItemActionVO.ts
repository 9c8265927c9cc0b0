import { ActionVO } from '../ActionVO';
import type { DBObject } from './records';

/** A stored item's menu action, under a type of `ActionsTypes`. */
export class ItemActionVO extends ActionVO {
  constructor(
    type: string,
    public item: DBObject,
  ) {
    super(type);
  }
}
