import { PopupManager } from '#ui/PopupManager';
import { BriskoDriveInfoDialog } from './BriskoDriveInfoDialog';

/** Asks before a document is saved on this device alone; the answer says whether it is to be. */
export function askToLogIn(onClose: (save: boolean) => void): void {
  PopupManager.instance!.addOverlay(<BriskoDriveInfoDialog hasFooter closable={false} onClose={onClose} />);
}
