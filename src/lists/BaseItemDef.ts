import type { ComponentType } from 'react';
import { Icons } from '#settings/Icons';
import type { RecordClass } from '#util/RecordTree';
import { ColumnDefVO } from './ColumnDefVO';
import { ItemDefinitions } from './ItemDefinitions';

/** A kind of item that lists show; subclasses say how. */
export class BaseItemDef {
  /** The name of the record class. */
  id = '';
  model: RecordClass | null = null;
  label = 'Element';
  labelMulti = 'Elementy';
  icon: string = Icons.DOCUMENT;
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

  /** Makes a column known that lists of such items can show. */
  registerColumn(dataField: string, title: string, values: Partial<ColumnDefVO> = {}): ColumnDefVO {
    const column = new ColumnDefVO({ dataField, title, width: 0, sortDescending: true, ...values });
    ItemDefinitions.COLUMNS.set(dataField, column);
    return column;
  }

  /** What can be done with an item, by type. */
  getAvailableActions(_item: any): string[] {
    return [];
  }
}
