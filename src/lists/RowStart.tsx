import type { MouseEvent } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { TablePart } from './TablePart';

export interface RowStartProps {
  /** Stands above those of the rows; its box acts on all of them. */
  header?: boolean;
  /** The number of the row, from 1. */
  index?: number;
  showLp?: boolean;
  showSelectBox?: boolean;
  selected?: boolean;
  /** The user presses the box. */
  onChange?: (event: MouseEvent) => void;
}

/** What a row of a list can begin with: its number, and the box that adds it to the selection or takes it out. */
export function RowStart({ header, index, onChange, selected = false, showLp, showSelectBox }: RowStartProps) {
  const as = header ? 'columnheader' : 'gridcell';
  return (
    <>
      {showLp && (
        <TablePart as={as} className={`ListLpColumn${header ? ' TableHeaderRendererColumn header' : ''}`}>
          {header ? 'Lp.' : index}
        </TablePart>
      )}
      {showSelectBox && (
        <TablePart as={as} className="ListSelectBox">
          <Checkbox
            checked={selected}
            tooltip={`${selected ? 'Odznacz' : 'Zaznacz'} ${header ? 'wszystkie' : 'element'}`}
            onClickInterval={0}
            onClick={onChange}
          />
        </TablePart>
      )}
    </>
  );
}
