import type { ComponentProps } from 'react';

interface TablePartProps extends ComponentProps<'div'> {
  as: 'grid' | 'row' | 'columnheader' | 'gridcell';
}

/** A box of a list that a screen reader takes for a part of a table; a real table would need all its rows. */
export function TablePart({ as, ...props }: TablePartProps) {
  return <div {...props} role={as} />;
}
