import type { FaultVO } from '#lib/FaultVO';
import { ActionVO } from '../ActionVO';
import type { DBForm, DBFormDef } from './records';

export class AddFormAttachmentActionVO extends ActionVO {
  /** The form that gets the attachment. */
  form?: DBForm;
  /** The definition of the attachment. */
  dbFormDefAtt?: DBFormDef;
  index = -1;
  resultFunction?: ((result: any) => void) | null;
  faultFunction?: ((fault: FaultVO) => void) | null;
}
