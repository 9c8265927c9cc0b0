import { ActionVO } from '../ActionVO';

/** Offers the drive before a document is stored in the browser. */
export class ShowCloudRegisterLoginDialog2ActionVO extends ActionVO {
  declare readonly type: 'ShowCloudRegisterLoginDialog2ActionVO';
  /** Called when the dialog closes, whatever was chosen. */
  onClose?: () => void;
}
