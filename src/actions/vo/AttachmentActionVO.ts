import { ActionVO } from '../ActionVO';
import type { DBAttachment } from './records';

/** The menu action of a file that is attached to an item, under a type of `ActionsTypes`. */
export class AttachmentActionVO extends ActionVO {
  constructor(
    type: string,
    public item: DBAttachment,
  ) {
    super(type);
  }
}
