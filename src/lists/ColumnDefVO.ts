import type { ComponentType, CSSProperties } from 'react';
import { ArrayUtil } from '#util/ArrayUtil';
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

/** One column of a list. */
export class ColumnDefVO {
  /** Title in the choice of columns and, unless another is given, above the column. */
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
  /** Draws the cells in place of the component of the type. */
  renderer: ComponentType<any> | null = null;
  sortable = true;
  /** The direction in which the user gets the list first. */
  sortDescending = false;
  /** The column has a total below the list: the sum of its values, unless a function says otherwise. */
  summary = false;
  summaryFunction: ((items: readonly any[]) => unknown) | null = null;
  /** Draws the total in place of the component of the type. */
  summaryRenderer: ComponentType<any> | null = null;

  constructor(values: Partial<ColumnDefVO>) {
    Object.assign(this, values);
    this.headerTitle ||= this.title;
    this.sortField ||= this.dataField;
    this.labelField ||= this.dataField;
  }

  /** The layout of the column's cells; in a narrow window they never outgrow their row. */
  getColumnStyle(isMobile: boolean): CSSProperties {
    const { width } = this;
    if (!width) return { flex: 1 };
    return isMobile ? { width, maxWidth: '100%' } : { width, minWidth: width, maxWidth: width };
  }

  /** The total of the items, for a column that has one. */
  countSummary(items: readonly any[]): unknown {
    if (!this.summary) return undefined;
    return this.summaryFunction ? this.summaryFunction(items) : MathUtil.round(ArrayUtil.summary(items, this.dataField));
  }

  getCellRendererByType(): ComponentType<any> {
    return CELLS[this.type] ?? ColumnLabelRenderer;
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
