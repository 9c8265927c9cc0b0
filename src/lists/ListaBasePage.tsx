import type { ReactNode } from 'react';
import type { DBObject } from '#data/DBObject';
import { SimpleCollection } from '#data/SimpleCollection';
import type { SimpleEvent } from '#event/SimpleEvent';
import type { FaultVO } from '#lib/FaultVO';
import { SettingsModel } from '#settings/SettingsModel';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ViewComponent } from '#ui/ViewComponent';
import { looselyEqual } from '#util/looselyEqual';
import { StringUtil } from '#util/StringUtil';
import { type ListAdditions, ListaBaseComponent } from './ListaBaseComponent';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { SelectionMode } from './SelectionMode';
import type { ViewDefVO } from './ViewDefVO';

export interface ListaBasePageProps extends ListAdditions {
  view: ViewDefVO;
  displaySettings: ListDisplaySettingsVO;
  /** Others may have changed the records. */
  canReload: boolean;
  /** The user asks for the records anew. */
  onReload: () => void;
  onMenuAction: (entry: MenuItemVO) => void;
  renderTopActions: () => ReactNode;
  renderFabButtons: () => ReactNode;
  /** What the page says while there are no records. */
  renderPageNotifications: () => ReactNode;
}

interface ListaBasePageState {
  loading: boolean;
  loadError: string | null;
  /** The records of the view. */
  items: DBObject[];
  /** Those that the user wants to see, in his order. */
  dataProvider: SimpleCollection<DBObject>;
  selectedItems: DBObject[];
}

const SETTINGS = 'listDisplaySettings';
/** What the user chooses about a list. All else follows from the view, the window and the login. */
const CHOICES = [
  ...(['displayColumns', 'sortField', 'sortDescending', 'searchText'] as const),
  ...(['displayFilters', 'showFilters', 'showSummary'] as const),
] as const;

/** The list of a page: loads the records of a view, searches and sorts them, and remembers how the user wants to see them. */
export class ListaBasePage extends ViewComponent<ListaBasePageProps, ListaBasePageState> {
  override getInitialState(): ListaBasePageState {
    return { loading: false, loadError: null, items: [], dataProvider: new SimpleCollection(), selectedItems: [] };
  }

  override init({ displaySettings, view }: ListaBasePageProps): void {
    Object.assign(displaySettings, readChoices(view.url));
    this.bindTo(displaySettings);
    this.loadView();
  }

  /** Reads the records of the view; those on show stay until the new ones have come. */
  async loadView(): Promise<void> {
    this.setState({ loading: true, loadError: null });
    try {
      const items = await this.props.view.load();
      if (items && !this.disposed) this._onLoadItems(items);
    } catch (fault) {
      if (!this.disposed) this.setState({ loading: false, loadError: (fault as FaultVO).errorMessage });
    }
  }

  /** Searches and sorts the records that are there. */
  reloadItems(): void {
    this.setState(({ items, selectedItems }, { displaySettings, view }) => {
      const dataProvider = select(items, view, displaySettings);
      // Nothing is done to a record that is out of sight.
      return { dataProvider, selectedItems: selectedItems.filter((item) => dataProvider.source.includes(item)) };
    });
  }

  /** The user has made a choice about the list. */
  override handleDataChange({ payload: member }: SimpleEvent): void {
    const { displaySettings, view } = this.props;
    // Another column brings its own direction.
    const members = member === 'sortField' ? ['sortField', 'sortDescending'] : [member];
    const changed = CHOICES.filter((name) => members.includes(name)).map((name) => [name, displaySettings[name]]);
    const choices = { ...readChoices(view.url), ...Object.fromEntries(changed) };
    SettingsModel.setPageProperty(SETTINGS, JSON.stringify(choices), view.url);
    this.reloadItems();
  }

  override render() {
    const { onReload, view, ...props } = this.props;
    const { items, ...state } = this.state;
    return (
      <ListaBaseComponent
        {...props}
        {...state}
        allCount={items.length}
        onRefresh={onReload}
        onSelectionChange={this._onSelectionChange}
        onSelectionClear={this._onSelectionClear}
        onSelectionToggle={this._onSelectionToggle}
      />
    );
  }

  private readonly _onLoadItems = ({ source }: SimpleCollection<DBObject>): void => {
    if (this.disposed) return;
    this.setState(({ selectedItems }, { displaySettings, view }) => ({
      loading: false,
      items: source,
      dataProvider: select(source, view, displaySettings),
      // The old objects are out of date: what is saved from them would be refused.
      selectedItems: source.filter(({ id }) => selectedItems.some((selected) => selected.id === id)),
    }));
  };

  private readonly _onSelectionChange = (item: DBObject, mode: number): void => {
    this.setState(({ dataProvider, selectedItems }, { displaySettings }) => ({
      selectedItems: displaySettings.selectableMulti
        ? SelectionMode.change(dataProvider.source, selectedItems, item, mode)
        : [item],
    }));
  };

  private readonly _onSelectionClear = (): void => this.setState({ selectedItems: [] });

  private readonly _onSelectionToggle = (): void => {
    this.setState(({ dataProvider, selectedItems }) => ({ selectedItems: selectedItems.length ? [] : dataProvider.source }));
  };
}

/** The records that the user searches for, in the order that he wants. */
function select(items: DBObject[], { searchFields }: ViewDefVO, settings: ListDisplaySettingsVO): SimpleCollection<DBObject> {
  const { displayFilters, searchText, sortDescending, sortField } = settings;
  const hasText = searchText ? searchFor(searchText, [...settings.displayColumns, ...searchFields]) : () => true;
  const isWanted = (item: any) => Object.entries(displayFilters).every(([name, value]) => looselyEqual(item[name], value));
  const found = new SimpleCollection(items.filter((item) => isWanted(item) && hasText(item)));
  found.sort = sortField && (sortDescending ? `-${sortField}` : sortField);
  found.refresh();
  return found;
}

/** Finds records that hold each typed word, in any order: "nowak pit37" finds "PIT-37, Jan Nowak". */
function searchFor(text: string, members: string[]): (item: DBObject) => boolean {
  const fold = (value: unknown) => StringUtil.clearDiactricts(String(value ?? '')).toLowerCase();
  const words = fold(text).split(/\s+/);
  return (item) => {
    const held = members.map((member) => fold((item as any)[member])).join(' ');
    const plain = held.replace(/[^\p{L}\d\s]/gu, '');
    return words.every((word) => held.includes(word) || plain.includes(word));
  };
}

/** What the user chose on earlier visits of a page; a damaged entry counts as none. */
function readChoices(page: string): Partial<ListDisplaySettingsVO> {
  try {
    const stored = JSON.parse(SettingsModel.getPageProperty(SETTINGS, page)) ?? {};
    return Object.fromEntries(CHOICES.filter((name) => name in stored).map((name) => [name, stored[name]]));
  } catch (error) {
    console.warn('ListaBasePage', page, error);
    return {};
  }
}
