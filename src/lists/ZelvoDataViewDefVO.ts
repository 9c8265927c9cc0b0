import { DataService } from '#data/DataService';
import { DBForm } from '#model/DBForm';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ViewDefVO } from './ViewDefVO';

/** The declarations of a taxpayer. */
export class ZelvoDataViewDefVO extends ViewDefVO {
  override id = ItemDefinitions.ZELVO_VIEW_DATA;
  override url = Views.MOJE_DEKLARACJE;
  override titleShort = 'Dokumenty';
  override searchPrompt = 'Znajdź deklarację';
  override noItemsMessage = T.noItemsInTempDataError;
  override filters = { type: DBForm.TYPE };

  constructor() {
    super('Moje deklaracje w pamięci tymczasowej', Icons.DANE_TYMCZASOWE, DataService.TABLE_FORMS);
  }

  override getDefaultDisplaySettings(): ListDisplaySettingsVO {
    const settings = super.getDefaultDisplaySettings();
    settings.showReload = false;
    return settings;
  }
}
