import type { ComponentType } from 'react';
import { Icons } from '#settings/Icons';
import type { RecordClass } from '#util/XMLUtil';
import { type CellRenderer, ColumnDefVO } from './ColumnDefVO';
import { ColumnTypes } from './ColumnTypes';
import { ItemDefinitions } from './ItemDefinitions';

/** A kind of item that lists show; subclasses say how. */
export class BaseItemDef {
  /** The name of the record class. */
  id = '';
  model: RecordClass | null = null;
  label = 'Element';
  labelMulti = 'Elementy';
  icon: string = Icons.DOCUMENT;
  onList = true;
  /** The row, a `BaseListRenderer`. */
  renderer: ComponentType<any> | null = null;
  /** The panel of a selected item. */
  pageRenderer: ComponentType<any> | null = null;
  /** The columns that there are for such items. */
  columns: string[] = [
    ItemDefinitions.COLUMN_TITLE,
    ItemDefinitions.COLUMN_STATUS,
    ItemDefinitions.COLUMN_DATA_DOD,
    ItemDefinitions.COLUMN_DATA_MOD,
  ];

  /** The columns to begin with. */
  get defaultColumns(): string[] {
    return [...this.columns];
  }

  /** Adds a column that every list can show. */
  registerColumn(
    dataField: string,
    title: string,
    width = 0,
    type: string = ColumnTypes.text,
    labelField = '',
    renderer: CellRenderer | null = null,
    summary = false,
    hidable = true,
  ): ColumnDefVO {
    const values = { dataField, title, width, type, labelField, renderer, summary, hidable, sortDescending: true };
    const column = new ColumnDefVO(values);
    ItemDefinitions.COLUMNS.set(dataField, column);
    return column;
  }

  /** What can be done with an item, by type. */
  getAvailableActions(_item: any): string[] {
    return [];
  }
}
