import { BaseAction } from '#actions/BaseAction';
import type { PrzejdzDoBriskoDesktopActionVO } from '#actions/vo/PrzejdzDoBriskoDesktopActionVO';
import { PopupManager } from '#ui/PopupManager';
import { DownloadDesktopBriskoDialog } from './DownloadDesktopBriskoDialog';

export class PrzejdzDoBriskoDesktopAction extends BaseAction<PrzejdzDoBriskoDesktopActionVO> {
  override execute(): void {
    const { action, actionType, description, form, formDef, showMail, title } = this.action;
    const reason = { action, actionType, description, form, formDef, showMail };
    PopupManager.instance?.addOverlay(<DownloadDesktopBriskoDialog title={title ?? undefined} {...reason} />);
  }
}
