import { BaseAction } from '#actions/BaseAction';
import { FormActions } from '#actions/FormActions';
import type { ZelvoCloseKreatorActionVO } from '#actions/vo/ZelvoCloseKreatorActionVO';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { PopupManager } from '#ui/PopupManager';
import { ZelvoControllerState } from './ZelvoControllerState';

/** Ends the running wizard; changes that were not stored are gone. */
export class ZelvoCloseKreatorAction extends BaseAction<ZelvoCloseKreatorActionVO> {
  override execute(): void {
    const { form, goHome } = this.action;
    ZelvoControllerState.kreator?.dispose();
    ZelvoControllerState.kreator = null;
    PopupManager.instance?.removeLastPopup();
    if (!form) return;
    DBHelpers.clearTempEditForm(form.id);
    if (form.unsaved) forgetChanges(form);
    if (goHome) FormActions.returnToList(form);
  }
}

/** The wizard edits the very return that stands in the list: the stored one takes its place again. */
async function forgetChanges(form: DBForm): Promise<void> {
  const service = DataService.getItemService(form);
  if (!service?.dbFormularze.source.includes(form)) return;
  const options = { profileId: form.profile_id, headerOnly: true };
  const stored = await service.loadObjectById(DataService.TABLE_FORMS, form.id, options).catch(() => null);
  if (stored) service.dbFormularze.addUpdateItem(stored);
}
