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
  onSelectionChange?: (item: any) => void;
  /** A press beside the rows takes the selection back. */
  onSelectionClear?: () => void;
  onSort?: (column: ColumnDefVO) => void;
}

const ROW_HEIGHT = 43;

/** The table of a list page: each item as the row of its kind, below the titles of the columns. */
export class ElementsList extends ViewComponent<ElementsListProps> {
  override render(): ReactNode {
    const { dataProvider, displaySettings: settings, onSelectionChange: onSelect, onSort, selectedItems } = this.props;
    const isMobile = Config.isMobile();
    const displayColumns = ItemDefinitions.getColumnDefs(isMobile ? [settings.mobileColumn] : settings.displayColumns);
    const { displayGrouping: grouping } = settings;
    const rows = grouping?.getRows(dataProvider.source, displayColumns) ?? dataProvider.source;
    const shared = { displayColumns, onSelect, selectedItems, tabIndex: -1 };
    return (
      <div className={`SimpleList SimpleSelectableList ${this.getClassName()} virtual`}>
        <TablePart
          as="grid"
          className={isMobile ? 'virtualContainer noHeader' : 'virtualContainer'}
          aria-label="Lista"
          aria-rowcount={rows.length + 1}
        >
          {/* A single column needs no title. */}
          {!isMobile && <TableHeaderRenderer {...{ displayColumns, onSort, settings }} />}
          <UIVirtualList
            role="rowgroup"
            listName="simpleList"
            rowHeight={ROW_HEIGHT}
            dataProvider={rows}
            itemRendererFunction={(item, { style }, index) => {
              const properties = { ...shared, index, style };
              if (grouping) return grouping.renderRow(item, properties, () => this.forceUpdate());
              return ItemDefinitions.getRendererElement(item, properties);
            }}
            onClick={this._clearSelection}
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
