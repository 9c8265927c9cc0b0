import { BaseAction } from '#actions/BaseAction';
import type { LoadFromGUSActionVO } from '#actions/vo/LoadFromGUSActionVO';
import { PopupManager } from '#ui/PopupManager';
import { LoadFromGUSDialog } from './LoadFromGUSDialog';

/** Lets the user find a company in the business register. */
export class LoadFromGUSAction extends BaseAction<LoadFromGUSActionVO> {
  override execute(): void {
    PopupManager.instance?.addOverlay(<LoadFromGUSDialog onClose={this.action.onClose} />, null, 'LoadFromGUSDialog');
  }
}
