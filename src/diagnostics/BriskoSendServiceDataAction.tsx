import { BaseAction } from '#actions/BaseAction';
import type { SendServiceDataActionVO } from '#actions/vo/SendServiceDataActionVO';
import { PopupManager } from '#ui/PopupManager';
import { LogDataSendDialog } from './LogDataSendDialog';

/** Lets the user report a problem, or suggest something, to the service. */
export class BriskoSendServiceDataAction extends BaseAction<SendServiceDataActionVO> {
  override execute(): void {
    const { addDocuments, description, internalDocs } = this.action;
    PopupManager.instance?.addPopup(
      <LogDataSendDialog {...{ addDocuments, description, internalDocs }} />,
      'wyslij-dane-serwisowe',
    );
  }
}
