import { BindableObject } from '#data/BindableObject';
import { T } from '#texts/T';
import type { ListGrouping } from './grouping/ListGrouping';
import { ItemDefinitions } from './ItemDefinitions';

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
  /** Whether the panels of a list that has some are open. */
  showFilters = false;
  showSummary = true;
  searchText: string | null = null;
  searchPrompt: string = T.searchPrompt;
}
