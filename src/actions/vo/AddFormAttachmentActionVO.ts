import type { FaultVO } from '#lib/FaultVO';
import { ActionVO } from '../ActionVO';

/** Adds an attachment to a form. Both are documents, which only those who send and handle it know. */
export class AddFormAttachmentActionVO<Form = unknown, Attachment = unknown> extends ActionVO {
  declare readonly type: 'AddFormAttachmentActionVO';
  /** The form that gets the attachment. */
  form!: Form;
  dbFormDefAtt!: Attachment;
  index = -1;
  resultFunction?: ((result: any) => void) | null;
  faultFunction?: ((fault: FaultVO) => void) | null;
}
