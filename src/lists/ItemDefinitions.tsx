import { createElement, type ReactElement } from 'react';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ArrayUtil } from '#util/ArrayUtil';
import { ClassUtil } from '#util/ClassUtil';
import type { BaseItemDef } from './BaseItemDef';
import { ColumnDefVO } from './ColumnDefVO';
import { ColumnTypes } from './ColumnTypes';

/** Knows the kinds of items that lists show and their columns, and draws the rows, cells and panels of items. */
export class ItemDefinitions {
  static readonly COLUMN_TITLE = 'title';
  static readonly COLUMN_DATA_DOD = 'dataDod$title';
  static readonly COLUMN_DATA_MOD = 'dataMod$title';
  static readonly COLUMN_STATUS = 'temp_edeklaracjaStatus';

  static TYPES: BaseItemDef[] = [];
  /** The columns by their members. */
  static COLUMNS = new Map<string, ColumnDefVO>();

  /** Begins with the columns that all items have. */
  static init(): void {
    const { COLUMN_DATA_DOD, COLUMN_DATA_MOD, COLUMN_STATUS, COLUMN_TITLE } = ItemDefinitions;
    const columns = [
      { dataField: COLUMN_TITLE, title: 'Nazwa', width: 0, type: ColumnTypes.wrappedText, hidable: false },
      { dataField: COLUMN_DATA_DOD, title: 'Dodano', sortField: 'dataDod', width: 125, sortDescending: true },
      { dataField: COLUMN_DATA_MOD, title: 'Zmieniono', sortField: 'dataMod', width: 125, sortDescending: true },
      { dataField: COLUMN_STATUS, title: 'Status', width: 200, type: ColumnTypes.status, sortable: false },
    ];
    ItemDefinitions.COLUMNS = new Map(columns.map((values) => [values.dataField, new ColumnDefVO(values)]));
  }

  /** Makes a kind of item known, in place of one of the same class. */
  static addType(typeDef: BaseItemDef): void {
    const { TYPES } = ItemDefinitions;
    const place = TYPES.findIndex((known) => known.constructor === typeDef.constructor);
    TYPES.splice(place < 0 ? TYPES.length : place, 1, typeDef);
  }

  static removeTypeById(id: string): void {
    ArrayUtil.removeItemById(ItemDefinitions.TYPES, id);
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

  /** The columns that there are for the kinds of the items. */
  static getAvailableColumns(items: readonly any[]): string[] {
    const types = new Set(items.map(ItemDefinitions.getItemTyp));
    return [...new Set([...types].flatMap((id) => ItemDefinitions.getTypeDef(id)?.columns ?? []))];
  }

  /** Copies of the columns of those members, which a list may change; one that nobody knows is left out. */
  static getColumnDefs(ids: readonly string[]): ColumnDefVO[] {
    return ids.flatMap((id) => ItemDefinitions.COLUMNS.get(id)?.clone() ?? []);
  }

  /** A record's cell in a column. */
  static getColumnRenderer(columnDef: ColumnDefVO, data: any, props: object | null = null): ReactElement {
    const { dataField: name, renderer } = columnDef;
    return createElement(renderer ?? columnDef.getCellRendererByType(), { ...props, columnDef, data, name });
  }

  /** The row of an item. What only lists know, such as rows that are still to come, brings its own. */
  static getRendererElement(data: any, props: object | null = null): ReactElement | null {
    const { RENDERER } = data.constructor;
    if (RENDERER) return createElement(RENDERER, { ...props, data });
    const typeDef = ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(data));
    return typeDef?.renderer ? createElement(typeDef.renderer, { ...props, data, typeDef }) : null;
  }

  /** The panel of the selected items, which is that of the first one. */
  static getPageRenderer(
    items: readonly any[],
    onAction: (entry: MenuItemVO, item: any) => void,
    showHeader = true,
  ): ReactElement | null {
    const [data] = items;
    const panel = data && ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(data))?.pageRenderer;
    return panel ? createElement(panel, { key: data.id, data, onAction, showHeader }) : null;
  }
}
