import type { FaultVO } from '#lib/FaultVO';
import { ActionVO } from '../ActionVO';
import type { DBForm, DBFormDefAttachment } from './records';

export class AddFormAttachmentActionVO extends ActionVO {
  /** The form that gets the attachment. */
  form!: DBForm;
  dbFormDefAtt!: DBFormDefAttachment;
  index = -1;
  resultFunction?: ((result: any) => void) | null;
  faultFunction?: ((fault: FaultVO) => void) | null;
}
