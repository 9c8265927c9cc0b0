import { BaseAction } from '#actions/BaseAction';
import type { FormEdeklShowWaitMailDialogActionVO } from '#actions/vo/FormEdeklShowWaitMailDialogActionVO';
import { PopupManager } from '#ui/PopupManager';
import { WaitEdeklMailDialog } from './WaitEdeklMailDialog';

/** Offers a word by mail when forms can be sent that cannot be yet. */
export class FormEdeklShowWaitMailDialogAction extends BaseAction<FormEdeklShowWaitMailDialogActionVO> {
  override execute(): void {
    const { notReadyForms } = this.action;
    PopupManager.instance?.addPopup(<WaitEdeklMailDialog notReadyForms={notReadyForms} />, 'brak-schematow-edeklaracji');
  }
}
