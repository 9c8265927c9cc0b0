import { type CSSProperties, createRef, type MouseEvent, type ReactNode } from 'react';
import { Config } from '#settings/Config';
import { KeyboardShortcutManager } from '#ui/KeyboardShortcutManager';
import { UIVirtualList } from '#ui/UIVirtualList';
import { ViewComponent } from '#ui/ViewComponent';
import { CollectionUtil } from './CollectionUtil';
import type { ColumnDefVO } from './ColumnDefVO';
import { GroupingRenderer } from './GroupingRenderer';
import { GroupingVO } from './GroupingVO';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ListLoaderVO } from './ListLoaderVO';
import { SelectionMode } from './SelectionMode';
import { TableHeaderRenderer } from './TableHeaderRenderer';
import { TableLoaderRenderer } from './TableLoaderRenderer';
import { TablePart } from './TablePart';
import { TableSummaryRenderer } from './TableSummaryRenderer';
import { TableSummaryVO } from './TableSummaryVO';

interface ElementsListProps {
  dataProvider: { source: any[] };
  displaySettings: ListDisplaySettingsVO;
  selectedItems?: readonly any[];
  /** Told of each request; the owner decides what becomes of the selection. `mode` is one of `SelectionMode`. */
  onSelectionChange?: (item: any, selected: boolean, mode: number, fromBox: boolean) => void;
  /** A press beside the rows takes the selection back. */
  onSelectionClear?: () => void;
  onScroll?: (offset: number, height: number, visibleHeight: number) => void;
  onSort?: (column: ColumnDefVO) => void;
}

interface RowProperties {
  displayColumns: ColumnDefVO[];
  showLp: boolean;
  style: CSSProperties;
  index: number;
}

const ROW_HEIGHT = 43;

/** The table of a list page: each item as the row of its kind, in groups where it has some, with titles and totals. */
export class ElementsList extends ViewComponent<ElementsListProps> {
  private readonly _list = createRef<UIVirtualList>();
  /** Groups that have been shown, which stay closed or open. */
  private readonly _groups = new Map<string, GroupingVO>();

  /** Draws the items anew, after they have changed. */
  refresh(): void {
    this._list.current?.refresh();
  }

  readonly handleSelect = (item: any, single = true, fromBox = false): void => {
    const { CTRL, SHIFT } = KeyboardShortcutManager;
    const mode = SHIFT ? SelectionMode.SHIFT : CTRL || !single ? SelectionMode.CTRL : SelectionMode.SINGLE;
    this.props.onSelectionChange?.(item, true, mode, fromBox);
  };

  readonly handleDeselect = (item: any, _single?: boolean, fromBox = false): void => {
    this.props.onSelectionChange?.(item, false, SelectionMode.SINGLE, fromBox);
  };

  override render(): ReactNode {
    const { displaySettings: settings, onScroll, onSort, selectedItems } = this.props;
    const { selectableMulti, showLp } = settings;
    const isMobile = Config.isMobile();
    const displayColumns = ItemDefinitions.getColumnDefs(isMobile ? [settings.mobileColumn] : settings.displayColumns);
    const rows = this._getRows(displayColumns);
    const shared = { displayColumns, selectedItems, showLp, showSelectBox: selectableMulti };
    return (
      <div className={`SimpleList SimpleSelectableList ${this.getClassName()} virtual`}>
        <TablePart
          as="grid"
          className={isMobile ? 'virtualContainer noHeader' : 'virtualContainer'}
          aria-label="Lista"
          aria-rowcount={rows.length + 1}
          aria-multiselectable={selectableMulti}
        >
          {/* A single column needs no title. */}
          {!isMobile && <TableHeaderRenderer {...shared} settings={settings} onSort={onSort} />}
          <UIVirtualList
            ref={this._list}
            role="rowgroup"
            listName="simpleList"
            rowHeight={ROW_HEIGHT}
            dataProvider={rows}
            itemRendererFunction={(item, { style }, index) => this._renderRow(item, { ...shared, style, index })}
            onClick={this._clearSelection}
            onScroll={onScroll}
          />
        </TablePart>
      </div>
    );
  }

  /** The items, with headers of groups among them and totals below. */
  private _getRows(columns: ColumnDefVO[]): any[] {
    const { dataProvider, displaySettings } = this.props;
    const grouping = ItemDefinitions.GROUPINGS.get(displaySettings.displayGrouping ?? '');
    const { source } = grouping
      ? CollectionUtil.filterGroupsList(CollectionUtil.groupByMulti(dataProvider, [grouping], this._groups))
      : dataProvider;
    const totals = CollectionUtil.calculateSummaryData(columns, dataProvider.source);
    return Object.keys(totals).length ? [...source, new TableSummaryVO(totals)] : source;
  }

  private readonly _toggleGroup = (group: GroupingVO): void => {
    group.collapsed = !group.collapsed;
    this.forceUpdate();
  };

  private _renderRow(item: any, properties: RowProperties): ReactNode {
    if (item instanceof GroupingVO) {
      const { index, style } = properties;
      return <GroupingRenderer {...{ index, style }} data={item} onExpand={this._toggleGroup} />;
    }
    if (item instanceof TableSummaryVO) return <TableSummaryRenderer {...properties} summary={item} />;
    if (item instanceof ListLoaderVO) return <TableLoaderRenderer {...properties} />;
    const { handleDeselect: onDeselect, handleSelect: onSelect } = this;
    return ItemDefinitions.getRendererElement(item, { ...properties, onDeselect, onSelect, tabIndex: -1 });
  }

  /** A second press on a row, which the row drops, is none beside the rows. */
  private readonly _clearSelection = ({ target }: MouseEvent): void => {
    const isBeside = !(target as Element).closest('[role="row"]');
    if (isBeside && this.props.selectedItems?.length) this.props.onSelectionClear?.();
  };
}
