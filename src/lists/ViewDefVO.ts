import type { ListOptions } from '#data/BaseDataService';
import { DataService } from '#data/DataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { ItemDefinitions } from './ItemDefinitions';
import { ListDisplaySettingsVO } from './ListDisplaySettingsVO';

/** What a list page lists, and how the list begins. */
export class ViewDefVO {
  /** What is searched besides the columns on show. */
  searchFields = ['temp_searchTitle'];
  private _reading: AbortController | null = null;

  constructor(
    /** The route of the page; what the user chooses about the list is kept under it. */
    readonly url: string,
    readonly tableName: string,
    /** Members that the records must have. */
    readonly filters: Record<string, unknown> = {},
  ) {}

  /**
   * Reads the headers of the current profile's records; a row or panel completes its record before it acts on it. Of several
   * loads only the last one answers, the others give null.
   */
  async load(others: ListOptions = {}): Promise<SimpleCollection | null> {
    this._reading?.abort();
    const { signal } = (this._reading = new AbortController());
    const profileId = DataService.getCurrentProfileID();
    // Without a profile the service would give the records of all.
    if (!profileId) return new SimpleCollection();
    const options = { profileId, headerOnly: true, filters: this.filters, signal, ...others };
    const items = await DataService.currentService!.getCollection(this.tableName, options);
    return signal.aborted ? null : items;
  }

  /** How a list of the view begins: with what was changed last. */
  getDefaultDisplaySettings(): ListDisplaySettingsVO {
    const { COLUMN_DATA_DOD, COLUMN_DATA_MOD, COLUMN_STATUS, COLUMN_TITLE } = ItemDefinitions;
    const settings = new ListDisplaySettingsVO();
    settings.displayColumns = [COLUMN_TITLE, COLUMN_STATUS, COLUMN_DATA_DOD, COLUMN_DATA_MOD];
    settings.sortField = 'dataMod';
    settings.sortDescending = true;
    return settings;
  }
}
