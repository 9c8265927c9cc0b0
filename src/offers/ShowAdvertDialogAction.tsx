import { BaseAction } from '#actions/BaseAction';
import type { ShowAdvertDialogActionVO } from '#actions/vo/ShowAdvertDialogActionVO';
import { PopupManager } from '#ui/PopupManager';
import { AdvertDialog } from './AdvertDialog';

export class ShowAdvertDialogAction extends BaseAction<ShowAdvertDialogActionVO> {
  override execute(): void {
    PopupManager.instance?.addOverlay(<AdvertDialog {...this.action.advert} />);
  }
}
