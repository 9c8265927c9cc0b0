import { DataService } from '#data/DataService';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { ViewDefVO } from '#lists/ViewDefVO';
import { DBForm } from '#model/DBForm';
import { Views } from '#settings/Views';

/** The documents of a profile. */
export class DocumentsViewDefVO extends ViewDefVO {
  constructor(url: string = Views.MOJE_FORMULARZE) {
    super(url, DataService.TABLE_FORMS, DriveFeaturesConfig.FILE_ADDING_ENABLED ? {} : { type: DBForm.TYPE });
  }
}
