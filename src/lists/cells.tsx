import type { MouseEvent, ReactNode } from 'react';
import { Icon } from '#ui/Icon';
import { DataFormatter } from '#util/DataFormatter';
import type { ColumnDefVO } from './ColumnDefVO';
import { ObjectDataType } from './ObjectDataType';

export interface CellProps {
  /** The record of the row. */
  data: any;
  columnDef: ColumnDefVO;
  /** The member that the column is about. */
  name: string;
}

/** A value as text; one with a colour and an explanation of its own brings them along. */
export function ColumnLabelRenderer({ columnDef, data }: CellProps) {
  const value = data[columnDef.labelField];
  const isObject = value instanceof ObjectDataType;
  return (
    <div
      className="ColumnLabelRenderer"
      title={isObject ? value.description : undefined}
      style={{ color: (isObject && value.color) || undefined }}
    >
      {String((isObject ? value.value : value) ?? '')}
    </div>
  );
}

export function ColumnDateRenderer({ data, name }: CellProps) {
  return <div className="ColumnDateRenderer ColumnLabelRenderer">{DataFormatter.toUserDate(data[name])}</div>;
}

export function ColumnDateTimeRenderer({ data, name }: CellProps) {
  const text = DataFormatter.formatDateTime(data[name], 'DD-MM-YYYY hh:mm');
  return <div className="ColumnDateTimeRenderer ColumnLabelRenderer">{text}</div>;
}

export function ColumnBooleanRenderer({ data, name }: CellProps) {
  return <div className="ColumnBooleanRenderer ColumnLabelRenderer">{data[name] ? 'TAK' : 'NIE'}</div>;
}

/** An amount, with its currency unless that is the złoty. */
export function ColumnCurrencyRenderer({ data, name }: CellProps) {
  const amount = DataFormatter.parseNumber(data[name]);
  const currency = data.currencyCode && data.currencyCode !== 'PLN' ? ` ${data.currencyCode}` : '';
  return (
    <div className="ColumnNumberRenderer ColumnLabelRenderer ColumnCurrencyRenderer">
      {Number.isNaN(amount) ? '' : DataFormatter.formatNumber(amount) + currency}
    </div>
  );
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
