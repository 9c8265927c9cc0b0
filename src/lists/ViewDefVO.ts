import { DataService } from '#data/DataService';
import { DataServiceGetCollectionOperation } from '#data/DataServiceGetCollectionOperation';
import { SimpleCollection } from '#data/SimpleCollection';
import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { ItemDefinitions } from './ItemDefinitions';
import { ListDisplaySettingsVO } from './ListDisplaySettingsVO';

/** What a list page lists, and how the list begins. */
export class ViewDefVO {
  /** What is searched besides the columns on show. */
  searchFields = ['temp_searchTitle'];
  private _loadOperation: DataServiceGetCollectionOperation | null = null;

  constructor(
    /** The route of the page; what the user chooses about the list is kept under it. */
    readonly url: string,
    readonly tableName: string,
    /** Members that the records must have. */
    readonly filters: Record<string, unknown> = {},
  ) {}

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

  /** How a list of the view begins: with what was changed last. */
  getDefaultDisplaySettings(): ListDisplaySettingsVO {
    const { COLUMN_DATA_DOD, COLUMN_DATA_MOD, COLUMN_STATUS, COLUMN_TITLE } = ItemDefinitions;
    const settings = new ListDisplaySettingsVO();
    settings.displayColumns = [COLUMN_TITLE, COLUMN_STATUS, COLUMN_DATA_DOD, COLUMN_DATA_MOD];
    settings.sortField = COLUMN_DATA_MOD;
    settings.sortDescending = true;
    return settings;
  }
}
