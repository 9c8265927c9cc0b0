import type { ReactNode } from 'react';
import { DataFormatter } from '#util/DataFormatter';
import { ColumnTypes } from './ColumnTypes';
import type { CellProps } from './cells';
import { ObjectDataType } from './ObjectDataType';

/** A value as people read values of its kind. */
export function ValueCell(props: CellProps): ReactNode {
  const Cell = CELLS[props.columnDef.type] ?? ColumnLabelObjectRenderer;
  return <Cell {...props} />;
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

/** A value, in its own colour and with an explanation where it brings them along. */
export function ColumnLabelObjectRenderer({ columnDef, data }: CellProps) {
  const held = data[columnDef.labelField];
  const { color, description, value } = held instanceof ObjectDataType ? held : new ObjectDataType(null, '', '', held);
  return (
    <div className="ColumnLabelRenderer" title={description} style={{ color: color || undefined }}>
      {String(value ?? '')}
    </div>
  );
}

const CELLS: Record<string, (props: CellProps) => ReactNode> = {
  [ColumnTypes.currency]: ColumnCurrencyRenderer,
  [ColumnTypes.date]: ColumnDateRenderer,
  [ColumnTypes.datetime]: ColumnDateTimeRenderer,
  [ColumnTypes.bool]: ColumnBooleanRenderer,
};
