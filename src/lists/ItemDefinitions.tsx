import type { ReactElement } from 'react';
import { ClassFactory } from '#actions/ClassFactory';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ClassUtil } from '#util/ClassUtil';
import type { BaseItemDef } from './BaseItemDef';
import { ColumnDefVO } from './ColumnDefVO';
import { ColumnTypes } from './ColumnTypes';
import { TableHeaderRenderer } from './TableHeaderRenderer';
import { TableHeaderVO } from './TableHeaderVO';

/** Knows the kinds of items that lists show and their columns, and draws the rows, cells and panels of items. */
export class ItemDefinitions {
  static readonly COLUMN_TITLE = 'title';
  static readonly COLUMN_DATA_DOD = 'dataDod$title';
  static readonly COLUMN_DATA_MOD = 'dataMod$title';
  static readonly COLUMN_STATUS = 'temp_edeklaracjaStatus';

  static readonly VIEW_TEMP_DATA = 'temporary';
  static readonly ZELVO_VIEW_DATA = 'zelvoData';

  static TYPES: BaseItemDef[] = [];
  /** The columns by their members. */
  static COLUMNS = new Map<string, ColumnDefVO>();

  /** Begins with the columns that all items have; others are registered afterwards. */
  static init(): void {
    const { COLUMN_DATA_DOD, COLUMN_DATA_MOD, COLUMN_STATUS, COLUMN_TITLE } = ItemDefinitions;
    const columns = [
      { dataField: COLUMN_TITLE, title: 'Nazwa', width: 0, type: ColumnTypes.wrappedText, hidable: false },
      { dataField: COLUMN_DATA_DOD, title: 'Dodano', sortField: 'dataDod', width: 125, sortDescending: true },
      { dataField: COLUMN_DATA_MOD, title: 'Zmieniono', sortField: 'dataMod', width: 125, sortDescending: true },
      { dataField: COLUMN_STATUS, title: 'Status', sortField: 'status', width: 200, type: ColumnTypes.status, sortable: false },
    ];
    ItemDefinitions.COLUMNS = new Map(columns.map((values) => [values.dataField, new ColumnDefVO(values)]));
  }

  /** The id of an item's kind: what a plain object says of itself, else its class. */
  static getItemTyp(item: any): string {
    const own = ['@type', 'typ'].find((name) => Object.hasOwn(item, name) && item[name]);
    return own ? item[own] : ClassUtil.getClassName(item)!;
  }

  static getTypeDef(id: string): BaseItemDef | null {
    const found = ItemDefinitions.TYPES.find((typeDef) => typeDef.id === id);
    if (!found) console.error('ItemDefinitions.getTypeDef', 'invalid type def:', id);
    return found ?? null;
  }

  /** Adds a kind of item, in place of an older one of its class. */
  static addType(typeDef: BaseItemDef): void {
    const { TYPES } = ItemDefinitions;
    const index = TYPES.findIndex((other) => ClassUtil.getClassName(other) === ClassUtil.getClassName(typeDef));
    TYPES.splice(index < 0 ? TYPES.length : index, 1, typeDef);
  }

  static removeTypeById(id: string): void {
    const { TYPES } = ItemDefinitions;
    const index = TYPES.findIndex((typeDef) => typeDef.id === id);
    if (index >= 0) TYPES.splice(index, 1);
  }

  /** The columns that there are for the kinds of the items. */
  static getAvailableColumns(items: { source: readonly any[] }): string[] {
    const types = new Set(items.source.map(ItemDefinitions.getItemTyp));
    return [...new Set([...types].flatMap((id) => ItemDefinitions.getTypeDef(id)?.columns ?? []))];
  }

  /** Copies of the columns of those members, for a list to change as it likes. */
  static getColumnDefs(ids: readonly string[]): ColumnDefVO[] {
    return ids.flatMap((id) => ItemDefinitions.COLUMNS.get(id)?.clone() ?? []);
  }

  /** A record's cell in a column. */
  static getColumnRenderer(columnDef: ColumnDefVO, record: any, props: object | null = null): ReactElement {
    const { dataField: name, renderer, type } = columnDef;
    const factory = renderer instanceof ClassFactory ? renderer : new ClassFactory(renderer ?? columnDef.getCellRendererByType());
    return factory.getViewInstance(record, { ...props, columnDef, name, type });
  }

  /** The row of an item. */
  static getRendererElement(item: any, props: object | null = null): ReactElement | null {
    if (item instanceof TableHeaderVO) return new ClassFactory(TableHeaderRenderer).getViewInstance(item, { ...props });
    const typeDef = ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(item));
    if (typeDef?.renderer) return new ClassFactory(typeDef.renderer).getViewInstance(item, { ...props, typeDef });
    console.error('ItemDefinitions', 'invalid factory.generator', item);
    return null;
  }

  /** The panel of the selected items, which is that of the first one. */
  static getPageRenderer(
    items: readonly any[] | null,
    onAction: (entry: MenuItemVO, item: any) => void,
    onHide: (() => void) | null = null,
    full = false,
    showHeader = true,
  ): ReactElement | null {
    if (!items?.length) return null;
    const [item] = items;
    const panel = ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(item))?.pageRenderer;
    return panel
      ? new ClassFactory(panel).getViewInstance(item, { dataItems: items, full, onHide, onAction, showHeader }, item.id)
      : null;
  }
}
