import { DataService } from '#data/DataService';
import { DBForm } from '#model/DBForm';
import { Views } from '#settings/Views';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ViewDefVO } from './ViewDefVO';

/** The declarations of a taxpayer. */
export class ZelvoDataViewDefVO extends ViewDefVO {
  constructor() {
    super(Views.MOJE_DEKLARACJE, DataService.TABLE_FORMS, { type: DBForm.TYPE });
  }

  override getDefaultDisplaySettings(): ListDisplaySettingsVO {
    const settings = super.getDefaultDisplaySettings();
    settings.searchPrompt = 'Znajdź deklarację';
    return settings;
  }
}
