import type { MouseEvent, ReactNode } from 'react';
import { Icon } from '#ui/Icon';
import type { ColumnDefVO } from './ColumnDefVO';
import { ValueCell } from './lateParts';

export interface CellProps {
  /** The record of the row. */
  data: any;
  columnDef: ColumnDefVO;
  /** The member that the column is about. */
  name: string;
}

/** A value as text; one that brings its look along has it. */
export function ColumnLabelRenderer(props: CellProps) {
  const value = props.data[props.columnDef.labelField] ?? '';
  return typeof value === 'object' ? <ValueCell {...props} /> : <div className="ColumnLabelRenderer">{String(value)}</div>;
}

/** A text on one line, cut where there is no room for it. */
export function ColumnWrappedLabelRenderer({ columnDef, data }: CellProps) {
  const value = data[columnDef.labelField] ?? '';
  const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
  return (
    <div className="ColumnWrappedLabelRenderer" title={text}>
      <p>{text}</p>
    </div>
  );
}

export interface StatusProps {
  label?: string;
  fontWeight?: string;
  labelColor?: string;
  tooltip?: string;
  icon?: string;
  /** What the icon leads to. */
  action?: () => void;
}

/** How a record stands: a label and, where there is more to tell, an icon that leads to it. */
export function ColumnStatusRenderer(props: StatusProps): ReactNode {
  const { action, fontWeight = 'normal', icon, label = 'nie wysłano', labelColor, tooltip } = props;
  const act = (event: MouseEvent) => {
    event.preventDefault();
    event.stopPropagation();
    action!();
  };
  return (
    <div className="ColumnStatusRenderer" title={tooltip}>
      <div className="status_info" style={{ color: labelColor, fontWeight }}>
        {label}
      </div>
      {icon && (
        <div className="image_info">
          <Icon icon={icon} size={24} data-testid="icon" aria-label={action && tooltip} onClick={action && act} />
        </div>
      )}
    </div>
  );
}
