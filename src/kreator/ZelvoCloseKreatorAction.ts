import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { ZelvoCloseKreatorActionVO } from '#actions/vo/ZelvoCloseKreatorActionVO';
import { GTMFormTotalEngagementTime } from '#log/GTMFormTotalEngagementTime';
import { DBHelpers } from '#model/DBHelpers';
import { forgetChanges } from '#model/forgetChanges';
import { PopupManager } from '#ui/PopupManager';
import { ZelvoControllerState } from './ZelvoControllerState';

/** Ends the running wizard; changes that were not stored are gone. */
export class ZelvoCloseKreatorAction extends BaseAction<ZelvoCloseKreatorActionVO> {
  override execute(): void {
    const { form, goHome } = this.action;
    GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
    ZelvoControllerState.kreator?.dispose();
    ZelvoControllerState.kreator = null;
    PopupManager.instance?.removeLastPopup();
    if (!form) return;
    DBHelpers.clearTempEditForm(form.id);
    if (form.unsaved) forgetChanges(form);
    if (goHome) FormActions.returnToList(form);
  }
}
