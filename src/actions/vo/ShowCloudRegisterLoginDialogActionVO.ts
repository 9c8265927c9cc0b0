import { ActionVO } from '../ActionVO';

/** Warns of the loss of what is kept in the browser alone, and offers the drive. */
export class ShowCloudRegisterLoginDialogActionVO extends ActionVO {
  declare readonly type: 'ShowCloudRegisterLoginDialogActionVO';
  /** Called when the dialog closes, whatever was chosen. */
  onClose?: () => void;
}
