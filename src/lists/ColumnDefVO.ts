import type { ComponentType, CSSProperties } from 'react';
import { ColumnTypes } from './ColumnTypes';
import { ColumnLabelRenderer, ColumnStatusRenderer, ColumnWrappedLabelRenderer } from './cells';
import { ValueCell } from './lateParts';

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
  /** In a list with totals the column has one: the sum of its values, unless a function says otherwise. */
  declare summary?: boolean;
  declare summaryFunction?: (items: readonly any[]) => unknown;
  /** Draws the total in place of the component of the type. */
  declare summaryRenderer?: ComponentType<any>;

  constructor(values: Partial<ColumnDefVO>) {
    Object.assign(this, values);
    this.headerTitle ||= this.title;
    this.sortField ||= this.dataField;
    this.labelField ||= this.dataField;
  }

  /** A copy that a list may change for itself. */
  clone(): ColumnDefVO {
    return new ColumnDefVO(this);
  }

  /** The layout of the column's cells; in a narrow window they never outgrow their row. */
  getColumnStyle(isMobile: boolean): CSSProperties {
    const { width } = this;
    if (!width) return { flex: 1 };
    return isMobile ? { width, maxWidth: '100%' } : { width, minWidth: width, maxWidth: width };
  }

  getCellRendererByType(): ComponentType<any> {
    return CELLS[this.type] ?? ValueCell;
  }
}

const CELLS: Record<string, ComponentType<any>> = {
  [ColumnTypes.text]: ColumnLabelRenderer,
  [ColumnTypes.wrappedText]: ColumnWrappedLabelRenderer,
  [ColumnTypes.status]: ColumnStatusRenderer,
};
