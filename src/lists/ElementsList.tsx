import type { MouseEvent, ReactNode } from 'react';
import { Config } from '#settings/Config';
import { UIVirtualList } from '#ui/UIVirtualList';
import { ViewComponent } from '#ui/ViewComponent';
import type { ColumnDefVO } from './ColumnDefVO';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { TableHeaderRenderer } from './TableHeaderRenderer';
import { TablePart } from './TablePart';

interface ElementsListProps {
  dataProvider: { source: any[] };
  displaySettings: ListDisplaySettingsVO;
  selectedItems?: readonly any[];
  /** The user selects an item; `mode` is one of `SelectionMode`. */
  onSelectionChange?: (item: any, mode: number) => void;
  /** A press beside the rows takes the selection back. */
  onSelectionClear?: () => void;
  /** A press on the box above those of the rows. */
  onSelectionToggle?: () => void;
  onScroll?: UIVirtualList['props']['onScroll'];
  onSort?: (column: ColumnDefVO) => void;
}

const ROW_HEIGHT = 43;

/** The table of a list page: each item as the row of its kind, below the titles of the columns. */
export class ElementsList extends ViewComponent<ElementsListProps> {
  override render(): ReactNode {
    const { dataProvider, displaySettings: settings, onScroll, onSelectionToggle, onSort, selectedItems } = this.props;
    const isMobile = Config.isMobile();
    const { showLp } = settings;
    // On a phone a press opens the panel of one item.
    const showSelectBox = settings.selectableMulti && !isMobile;
    const displayColumns = ItemDefinitions.getColumnDefs(isMobile ? [settings.mobileColumn] : settings.displayColumns);
    const { displayGrouping: grouping } = settings;
    const rows = grouping?.getRows(dataProvider.source, displayColumns) ?? dataProvider.source;
    const onSelect = this.props.onSelectionChange;
    const shared = { displayColumns, onSelect, selectedItems, showLp, showSelectBox, tabIndex: -1 };
    const selected = Boolean(selectedItems?.length);
    const rowStart = showLp || showSelectBox ? { showLp, showSelectBox, selected, onChange: onSelectionToggle } : null;
    return (
      <div className={`SimpleList SimpleSelectableList ${this.getClassName()} virtual`}>
        <TablePart
          as="grid"
          className={isMobile ? 'virtualContainer noHeader' : 'virtualContainer'}
          aria-label="Lista"
          aria-rowcount={rows.length + 1}
          aria-multiselectable={showSelectBox}
        >
          {/* A single column needs no title. */}
          {!isMobile && <TableHeaderRenderer {...{ displayColumns, onSort, rowStart, settings }} />}
          <UIVirtualList
            role="rowgroup"
            listName="simpleList"
            rowHeight={ROW_HEIGHT}
            search={settings.searchText}
            dataProvider={rows}
            itemRendererFunction={(item, { style }, index) => {
              const properties = { ...shared, index, style };
              if (grouping) return grouping.renderRow(item, properties, () => this.forceUpdate());
              return ItemDefinitions.getRendererElement(item, properties);
            }}
            onClick={this._clearSelection}
            onScroll={onScroll}
          />
        </TablePart>
      </div>
    );
  }

  /** A second press on a row, which the row drops, is none beside the rows. */
  private readonly _clearSelection = ({ target }: MouseEvent): void => {
    const isBeside = !(target as Element).closest('[role="row"]');
    if (isBeside && this.props.selectedItems?.length) this.props.onSelectionClear?.();
  };
}
