import type { ActionVO } from '#actions/ActionVO';
import { BaseAction } from '#actions/BaseAction';
import type { SendServiceDataActionVO } from '#actions/vo/SendServiceDataActionVO';
import { PopupManager } from '#ui/PopupManager';
import { LogDataSendDialog } from './LogDataSendDialog';

/** An entry of a menu says nothing but its type. */
type ReportActionVO = ActionVO & Partial<Omit<SendServiceDataActionVO, 'type'>>;

/** Lets the user report a problem, or suggest something, to the service. */
export class BriskoSendServiceDataAction extends BaseAction<ReportActionVO> {
  override execute(): void {
    const { addDocuments, description, internalDocs } = this.action;
    PopupManager.instance?.addPopup(
      <LogDataSendDialog {...{ addDocuments, description, internalDocs }} />,
      'wyslij-dane-serwisowe',
    );
  }
}
