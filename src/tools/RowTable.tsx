import type { ReactNode } from 'react';
import { HelpPopoverIcon } from '#kreator/HelpPopoverIcon';
import { CopyIcon } from '#ui/CopyIcon';
import { StringUtil } from '#util/StringUtil';

export interface RowTableProps {
  label: string;
  value: string;
  helpText?: ReactNode;
  /** The value can be copied. */
  copyText?: boolean;
}

/** A value that a register knows, with its name. */
export function RowTable({ copyText = true, helpText, label, value }: RowTableProps) {
  return (
    <div className="RowTable">
      <span className="label">{StringUtil.toUpperFirst(label)}:</span>
      <span className="value">{value}</span>
      {helpText && <HelpPopoverIcon message={helpText} closable={false} />}
      {copyText && <CopyIcon text={value} fieldName={label} />}
    </div>
  );
}
