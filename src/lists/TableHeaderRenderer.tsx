import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import type { ColumnDefVO } from './ColumnDefVO';
import { RowStart } from './lateParts';
import type { RowStartProps } from './RowStart';
import { TablePart } from './TablePart';

interface TableHeaderRendererProps {
  displayColumns: ColumnDefVO[];
  /** How the list is sorted. */
  settings: { sortField: string; sortDescending: boolean };
  onSort?: (columnDef: ColumnDefVO) => void;
  /** For a list whose rows begin with a number or a box. */
  rowStart?: RowStartProps | null;
}

const ICON_SIZE = 12;

/** The titles of the columns above a list, by which the user sorts it. */
export class TableHeaderRenderer extends ViewComponent<TableHeaderRendererProps, { scrollWidth: number }> {
  /** Width of the list's scroll bar, which the titles have to leave free. */
  override getInitialState() {
    return { scrollWidth: 0 };
  }

  override componentMounted(): void {
    const follow = ({ payload }: AppEvent) => {
      const scrollWidth = payload.hasScroll ? payload.scrollWidth : 0;
      if (payload.listName === 'simpleList' && scrollWidth !== this.state.scrollWidth) this.setState({ scrollWidth });
    };
    AppDispatcher.addEventListener(AppEvent.VIRTUAL_LIST_RENDERED, follow, this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render(): ReactNode {
    const { displayColumns, rowStart } = this.props;
    return (
      <TablePart
        as="row"
        aria-rowindex={1}
        className="ListaDisplayColumns TableHeaderRenderer"
        style={{ marginRight: this.state.scrollWidth }}
      >
        {rowStart && <RowStart header {...rowStart} />}
        {displayColumns.map((column) => this._renderColumn(column))}
      </TablePart>
    );
  }

  private _renderColumn(column: ColumnDefVO): ReactNode {
    const { onSort, settings } = this.props;
    const { dataField, headerTitle, sortable, sortField, type } = column;
    const isCurrent = sortable && settings.sortField === sortField;
    const order = settings.sortDescending ? 'descending' : 'ascending';
    return (
      <TablePart
        as="columnheader"
        key={dataField}
        className={`TableHeaderRendererColumn header dataField-${dataField}${sortable ? ' sortable sortable-align-items' : ''} type-${type}`}
        aria-sort={isCurrent ? order : undefined}
        style={column.getColumnStyle(Config.isMobile())}
      >
        {sortable ? (
          <button type="button" title={isCurrent ? undefined : 'Sortuj'} onClick={() => onSort?.(column)}>
            {headerTitle}
            {isCurrent ? (
              <Icon
                className="sortIcon"
                size={ICON_SIZE}
                icon={settings.sortDescending ? Icons.CHEVRON_DOWN : Icons.CHEVRON_UP}
              />
            ) : (
              <Icon className="filterIcon" size={ICON_SIZE} icon={Icons.SORT} />
            )}
          </button>
        ) : (
          headerTitle
        )}
      </TablePart>
    );
  }
}
