import { ActionVO } from '../ActionVO';
import type { DBForm, DBFormDefAttachment } from './records';

export class AddFormAttachmentActionVO extends ActionVO {
  declare readonly type: 'AddFormAttachmentActionVO';
  /** The form that gets the attachment. */
  form!: DBForm;
  dbFormDefAtt!: DBFormDefAttachment;
  index = -1;
}
