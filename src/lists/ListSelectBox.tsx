import type { MouseEvent } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { TablePart } from './TablePart';

interface ListSelectBoxProps {
  /** Stands above the boxes of the rows and acts on all of them. */
  header?: boolean;
  selected: boolean;
  onChange?: (event: MouseEvent, fromBox: true) => void;
}

/** Adds a row to the selection or takes it out, whatever else is selected. */
export function ListSelectBox({ header, onChange, selected }: ListSelectBoxProps) {
  const change = (event: MouseEvent) => {
    // The row around would become the only one selected.
    event.stopPropagation();
    onChange?.(event, true);
  };
  return (
    <TablePart as={header ? 'columnheader' : 'gridcell'} className="ListSelectBox">
      <Checkbox
        checked={selected}
        tooltip={`${selected ? 'Odznacz' : 'Zaznacz'} ${header ? 'wszystkie' : 'element'}`}
        onClickInterval={0}
        onClick={change}
      />
    </TablePart>
  );
}
