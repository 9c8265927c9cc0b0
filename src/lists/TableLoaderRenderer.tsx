import type { CSSProperties } from 'react';
import { Config } from '#settings/Config';
import { ListItem } from '#ui/ListItem';
import type { ColumnDefVO } from './ColumnDefVO';
import { RowStart } from './RowStart';

interface TableLoaderRendererProps {
  displayColumns: ColumnDefVO[];
  style?: CSSProperties;
  showLp?: boolean;
}

/** Three grey rows in place of items that are still to come. */
export function TableLoaderRenderer({ displayColumns, showLp, style }: TableLoaderRendererProps) {
  const isMobile = Config.isMobile();
  return (
    <ListItem
      className="TableLoaderRenderer"
      modifier="longdivider"
      hoverable={false}
      style={{ ...style, height: 'auto', contain: 'none' }}
      aria-hidden
    >
      {[0, 1, 2].map((row) => (
        <div key={row} className={`BaseListRenderer BaseItemRenderer TableLoaderRowRenderer TableLoaderRowRenderer_${row}`}>
          <RowStart showLp={showLp} />
          {displayColumns.map((column) => (
            <div
              key={column.dataField}
              className={`TableLoaderRendererColumn column dataField-${column.dataField}`}
              style={column.getColumnStyle(isMobile)}
            >
              <div className="TableLoaderRendererColumn__content">
                <div className="TableLoaderRendererColumn__bar" />
              </div>
            </div>
          ))}
        </div>
      ))}
    </ListItem>
  );
}
