import type { CSSProperties, ReactNode } from 'react';
import type { ColumnDefVO } from '../ColumnDefVO';
import { ItemDefinitions } from '../ItemDefinitions';
import { CollectionUtil } from './CollectionUtil';
import { GroupingRenderer } from './GroupingRenderer';
import { type GroupingDef, GroupingVO } from './GroupingVO';
import { TableSummaryRenderer } from './TableSummaryRenderer';
import { TableSummaryVO } from './TableSummaryVO';

interface RowProperties {
  displayColumns: ColumnDefVO[];
  /** Position in the list, from 0. */
  index: number;
  style: CSSProperties;
  showLp?: boolean;
  showSelectBox?: boolean;
}

/**
 * Shows a list in groups, with the totals of its columns below. A view that wants that hands one over with its display
 * settings; lists without it fetch nothing of this folder.
 */
export class ListGrouping {
  /** Groups that have been shown, which stay closed or open. */
  private readonly _groups = new Map<string, GroupingVO>();
  /** The numbers of the items on show, which headers don't count among. */
  private _numbers = new Map<any, number>();

  /** One definition for each level of groups; without any there are totals alone. */
  constructor(private readonly defs: readonly GroupingDef[] = []) {}

  /** The items, with the headers of their groups among them and the totals below. */
  getRows(items: any[], columns: readonly ColumnDefVO[]): any[] {
    const totals = CollectionUtil.calculateSummaryData(columns, items);
    const rows = this._group(items);
    const shown = rows.filter((row) => !(row instanceof GroupingVO));
    this._numbers = new Map(shown.map((item, index) => [item, index + 1]));
    return Object.keys(totals).length ? [...rows, new TableSummaryVO(totals)] : rows;
  }

  /** The row of an item, a group or the totals; `redraw` is called when the user has closed or opened a group. */
  renderRow(row: any, properties: RowProperties, redraw: () => void): ReactNode {
    const { index, style } = properties;
    if (row instanceof GroupingVO) {
      const toggle = () => {
        row.collapsed = !row.collapsed;
        redraw();
      };
      return <GroupingRenderer {...{ index, style }} data={row} onExpand={toggle} />;
    }
    if (row instanceof TableSummaryVO) return <TableSummaryRenderer {...properties} summary={row} />;
    return ItemDefinitions.getRendererElement(row, { ...properties, number: this._numbers.get(row) });
  }

  private _group(items: any[]): any[] {
    const { defs } = this;
    if (!defs.length) return items;
    const groups = CollectionUtil.groupByMulti(items, defs, this._groups);
    return defs.length > 1 ? CollectionUtil.filterGroupsTree(groups) : CollectionUtil.filterGroupsList(groups);
  }
}
