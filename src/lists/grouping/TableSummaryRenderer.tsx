import { type CSSProperties, createElement } from 'react';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { ListItem } from '#ui/ListItem';
import type { ColumnDefVO } from '../ColumnDefVO';
import { TablePart } from '../TablePart';
import type { TableSummaryVO } from './TableSummaryVO';

interface TableSummaryRendererProps {
  summary: TableSummaryVO;
  displayColumns: ColumnDefVO[];
  /** Position in the list, from 0. */
  index: number;
  style?: CSSProperties;
  /** The other rows begin so. */
  showLp?: boolean;
  showSelectBox?: boolean;
}

/** The totals below a list, each in its column. */
export function TableSummaryRenderer({ displayColumns, index, style, summary: { data }, ...start }: TableSummaryRendererProps) {
  const isMobile = Config.isMobile();
  return (
    <ListItem
      className="BaseListRenderer BaseItemRenderer TableSummaryRenderer"
      style={style}
      modifier="longdivider"
      role="row"
      aria-rowindex={index + 2}
      aria-label={T.summary}
      tabIndex={-1}
      hoverable={false}
    >
      {start.showLp && <div className="ListLpColumn" />}
      {start.showSelectBox && <div className="ListSelectBox" />}
      {displayColumns.map((columnDef) => {
        const { dataField: name, summaryRenderer } = columnDef;
        return (
          <TablePart
            as="gridcell"
            key={name}
            className={`TableSummaryRendererColumn column dataField-${name}`}
            style={columnDef.getColumnStyle(isMobile)}
          >
            {name in data && createElement(summaryRenderer ?? columnDef.getCellRendererByType(), { columnDef, data, name })}
          </TablePart>
        );
      })}
    </ListItem>
  );
}
