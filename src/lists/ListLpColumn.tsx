import { TablePart } from './TablePart';

/** The number of a row, or "Lp." above the numbers. */
export function ListLpColumn({ header, index }: { header?: boolean; index?: number }) {
  return header ? (
    <TablePart as="columnheader" className="ListLpColumn TableHeaderRendererColumn header">
      Lp.
    </TablePart>
  ) : (
    <TablePart as="gridcell" className="ListLpColumn">
      {index || ''}
    </TablePart>
  );
}
