import { BindableObject } from '#data/BindableObject';
import { T } from '#texts/T';
import type { ListGrouping } from './grouping/ListGrouping';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListFilter } from './ListFilter';

/** How a list shows its items. Whoever changes a member announces it with `notifyChange`. */
export class ListDisplaySettingsVO extends BindableObject {
  /** The members of the columns on show, in their order. */
  displayColumns: string[] = [];
  /** The only column in a narrow window. */
  mobileColumn: string = ItemDefinitions.COLUMN_TITLE;
  sortField: string = ItemDefinitions.COLUMN_TITLE;
  sortDescending = false;
  /** For a list in groups or with totals. */
  displayGrouping: ListGrouping | null = null;
  /** Number the rows. */
  showLp = false;
  /** Several items can be selected. */
  selectableMulti = false;
  /** What the list can be filtered by. */
  availableFilters: readonly ListFilter[] = [];
  /** The values that the user wants, by member. */
  displayFilters: Record<string, unknown> = {};
  /** Whether the panels of a list that has some are open. */
  showFilters = false;
  showSummary = true;
  searchText: string | null = null;
  searchPrompt: string = T.searchPrompt;
  showSearchField = true;

  /** The values of filters by member; one without a value filters nothing. */
  static getValuesFromFilters(filters: readonly ListFilter[]): Record<string, unknown> {
    const values = filters.map((filter) => [filter.field, filter.getValue()]);
    return Object.fromEntries(values.filter(([, value]) => value !== undefined && value !== null));
  }

  /** The filters with the values that the user has chosen, for a panel to edit. */
  getCurrentDisplayFilters(): ListFilter[] {
    return this.availableFilters.map((filter) => {
      const current = filter.clone();
      if (filter.field in this.displayFilters) current.setValue(this.displayFilters[filter.field]);
      return current;
    });
  }

  /** The values with which the filters begin. */
  getDefaultDisplayFilters(): unknown[] {
    return this.availableFilters.flatMap((filter) => filter.getDefault() ?? []);
  }
}
