import { BaseAction } from '#actions/BaseAction';
import type { PrzejdzDoLotwenOnlineActionVO } from '#actions/vo/PrzejdzDoLotwenOnlineActionVO';
import { PopupManager } from '#ui/PopupManager';
import { GoToLotwenOnlineDialog } from './GoToLotwenOnlineDialog';

export class PrzejdzDoLotwenOnlineAction extends BaseAction<PrzejdzDoLotwenOnlineActionVO> {
  override execute(): void {
    PopupManager.instance?.addOverlay(<GoToLotwenOnlineDialog onClose={() => this.applyResult()} />);
  }
}
