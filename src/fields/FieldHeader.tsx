import type { ReactNode } from 'react';
import { wholeNames } from '#ui/wholeNames';
import { FieldHelpAction, type Help } from './FieldHelpAction';

export interface FieldHeaderProps {
  label?: ReactNode;
  name?: string;
  visible?: boolean;
  /** Set off from what stands above, or further off. */
  sep?: boolean;
  sep2?: boolean;
  /** The label of one field, not a heading. */
  inField?: boolean;
  nonCapital?: boolean;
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
  const { className, help, htmlFor, id, inField, nonCapital, onClick, sep, sep2, small, visible = true } = props;
  if (!visible) return null;
  const classes = ['fields-FieldHeader', !inField && 'standalone', small && 'small', nonCapital && 'nonCapital', className];
  // The header lays its parts side by side: a label is one of them, whatever it is made of.
  const label = <span>{wholeNames(props.label)}</span>;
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
      {(sep || sep2) && <div className={sep2 ? 'sep2' : 'sep'} />}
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
