import type { ComponentType, CSSProperties } from 'react';
import type { ClassFactory } from '#actions/ClassFactory';
import { MathUtil } from '#util/MathUtil';
import { ColumnTypes } from './ColumnTypes';
import {
  ColumnBooleanRenderer,
  ColumnCurrencyRenderer,
  ColumnDateRenderer,
  ColumnDateTimeRenderer,
  ColumnLabelRenderer,
  ColumnStatusRenderer,
  ColumnWrappedLabelRenderer,
} from './cells';

/** A component, or one with properties of its own. */
export type CellRenderer = ComponentType<any> | ClassFactory;

/** One column of a list. */
export class ColumnDefVO {
  /** Title in the column chooser and, unless another is given, above the column. */
  title = '';
  headerTitle = '';
  /** The member of the record that the column is about. */
  dataField = '';
  /** The members to sort by and to show, where they differ from that one. */
  sortField = '';
  labelField = '';
  type: string = ColumnTypes.text;
  /** The user may hide the column. */
  hidable = true;
  /** In pixels; 0 for a share of the free room. */
  width = 100;
  /** Draws the cells in place of that of the type. */
  renderer: CellRenderer | null = null;
  /** The column has a total. */
  summary = false;
  summaryRenderer: CellRenderer | null = null;
  summaryFunction: ((items: any[]) => number) | null = null;
  sortable = true;
  /** The direction in which the user gets the list first. */
  sortDescending = false;

  constructor(values: Partial<Omit<ColumnDefVO, 'clone' | 'getColumnStyle' | 'getCellRendererByType' | 'sum' | 'countSummary'>>) {
    Object.assign(this, values);
    this.headerTitle ||= this.title;
    this.sortField ||= this.dataField;
    this.labelField ||= this.dataField;
  }

  clone(): ColumnDefVO {
    return new ColumnDefVO({ ...this });
  }

  /** The layout of the column's cells; in a narrow window they never outgrow their row. */
  getColumnStyle(isMobile: boolean): CSSProperties {
    const { width } = this;
    const style = width ? { width, minWidth: width, maxWidth: width } : { flex: 1 };
    return isMobile ? { ...style, minWidth: 0, maxWidth: '100%' } : style;
  }

  getCellRendererByType(): ComponentType<any> {
    return CELLS[this.type] ?? ColumnLabelRenderer;
  }

  /** The sum of the column; what does not begin with a number does not count. */
  sum(items: readonly any[]): number {
    return items.reduce((sum, item) => sum + (Number.parseFloat(item[this.dataField]) || 0), 0);
  }

  /** The total of the column, if it has one. */
  countSummary(items: any[]): number | undefined {
    if (!this.summary) return undefined;
    return this.summaryFunction ? this.summaryFunction(items) : MathUtil.round(this.sum(items));
  }
}

const CELLS: Record<string, ComponentType<any>> = {
  [ColumnTypes.currency]: ColumnCurrencyRenderer,
  [ColumnTypes.date]: ColumnDateRenderer,
  [ColumnTypes.datetime]: ColumnDateTimeRenderer,
  [ColumnTypes.bool]: ColumnBooleanRenderer,
  [ColumnTypes.wrappedText]: ColumnWrappedLabelRenderer,
  [ColumnTypes.status]: ColumnStatusRenderer,
};
