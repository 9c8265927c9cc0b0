import { DataService } from '#data/DataService';
import { DataServiceGetCollectionOperation } from '#data/DataServiceGetCollectionOperation';
import { SimpleCollection } from '#data/SimpleCollection';
import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { MenuItemVO } from '#ui/MenuItemVO';
import { ItemDefinitions } from './ItemDefinitions';
import { ListDisplaySettingsVO } from './ListDisplaySettingsVO';

/** What a list page lists, and how the list begins. */
export class ViewDefVO {
  id = '';
  /** The route of the page; what the user chooses about the list is kept under it. */
  url = '';
  /** For windows with little room. */
  titleShort: string;
  /** What is searched besides the columns on show. */
  searchFields = ['temp_searchTitle'];
  searchPrompt: string = T.searchPrompt;
  noItemsMessage: string = T.noItemsOnListError;
  noProfilesMessage: string = T.noProfilesViewError;
  /** What the data service is asked for, by member. */
  filters: Record<string, unknown> = {};
  private _loadOperation: DataServiceGetCollectionOperation | null = null;

  constructor(
    public title: string,
    public icon: string,
    public tableName: string,
  ) {
    this.titleShort = title;
  }

  /** Reads the headers of the current profile's records; a row or panel completes its record before it acts on it. */
  load(onResult: ResultFunction<SimpleCollection>, onFault: FaultFunction | null = null): void {
    this.interruptLoad();
    const profileId = DataService.getCurrentProfileID();
    if (!profileId) {
      // Without a profile the service would give the records of all.
      onResult(new SimpleCollection());
      return;
    }
    const { filters, tableName } = this;
    const service = DataService.currentService;
    this._loadOperation = new DataServiceGetCollectionOperation(
      tableName,
      profileId,
      true,
      false,
      onResult,
      onFault,
      service,
      filters,
    );
    this._loadOperation.execute();
  }

  /** Of several loads only the last one answers. */
  interruptLoad(): void {
    this._loadOperation?.interrupt();
    this._loadOperation = null;
  }

  /** What is offered above the list and as floating button. */
  getTopActions(_selectedItem: any = null): MenuItemVO[] {
    return [];
  }

  /** How a list of the view begins: with what was changed last. */
  getDefaultDisplaySettings(): ListDisplaySettingsVO {
    const { COLUMN_DATA_DOD, COLUMN_DATA_MOD, COLUMN_STATUS, COLUMN_TITLE } = ItemDefinitions;
    const settings = new ListDisplaySettingsVO();
    settings.displayColumns = Config.isTablet()
      ? [COLUMN_TITLE, COLUMN_STATUS, COLUMN_DATA_DOD, COLUMN_DATA_MOD]
      : [COLUMN_TITLE];
    settings.sortField = COLUMN_DATA_MOD;
    settings.sortDescending = true;
    settings.searchPrompt = this.searchPrompt;
    return settings;
  }

  /** The entry that stands for the view in a menu. */
  getMenuItem(): MenuItemVO {
    const entry = new MenuItemVO(this.id, Config.isTablet() ? this.title : this.titleShort, this.icon, this);
    entry.url = this.id;
    entry.iconSize = 18;
    return entry;
  }
}
