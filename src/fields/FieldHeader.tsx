import type { ReactNode } from 'react';
import { FieldHelpAction, type Help } from './FieldHelpAction';

export interface FieldHeaderProps {
  label?: ReactNode;
  name?: string;
  visible?: boolean;
  /** Set off from what stands above. */
  sep?: boolean;
  /** The label of one field, not a heading. */
  inField?: boolean;
  small?: boolean;
  className?: string;
  help?: Help;
  onClick?: () => void;
  /** The label's own id and that of the input it names. */
  id?: string;
  htmlFor?: string;
}

/** The heading of a group of fields, or within a field its label. */
export function FieldHeader(props: FieldHeaderProps) {
  const { className, help, htmlFor, id, inField, label, onClick, sep, small, visible = true } = props;
  if (!visible) return null;
  const classes = ['fields-FieldHeader', !inField && 'standalone', small && 'small', className];
  const all = { id, className: classes.filter(Boolean).join(' ') };
  if (inField) {
    return (
      <label {...all} htmlFor={htmlFor}>
        {label}
      </label>
    );
  }
  return (
    <>
      {sep && <div className="sep" />}
      <h2 {...all}>
        {onClick ? (
          <button type="button" onClick={onClick}>
            {label}
          </button>
        ) : (
          label
        )}
        {help && <FieldHelpAction help={help} />}
      </h2>
    </>
  );
}
