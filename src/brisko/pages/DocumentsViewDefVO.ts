import { ActionsTypes } from '#actions/ActionsTypes';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { ViewDefVO } from '#lists/ViewDefVO';
import { DBForm } from '#model/DBForm';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import type { MenuItemVO } from '#ui/MenuItemVO';

/** The documents of a profile. */
export class DocumentsViewDefVO extends ViewDefVO {
  noItemsMessage: string = T.noItemsOnListError;
  noProfilesMessage: string = T.noProfilesViewError;

  constructor(url: string = Views.MOJE_FORMULARZE) {
    super(url, DataService.TABLE_FORMS, DriveFeaturesConfig.FILE_ADDING_ENABLED ? {} : { type: DBForm.TYPE });
  }

  /** What can be done with the list itself. */
  getTopActions(): MenuItemVO[] {
    return Actions.getDBProfileActions(DataService.getCurrentProfile(), [ActionsTypes.PROFILE_ADD_FORM]);
  }
}
