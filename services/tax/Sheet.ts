import { total, wholeZlote } from './amounts';

/** The columns of a table. Most sections have one, of plain amounts. */
const COLUMNS = ['amount', 'revenue', 'cost', 'income', 'loss', 'advance', 'base', 'tax'] as const;
export type Column = (typeof COLUMNS)[number];

/** A row of the computation as it is printed, in złote. What is taken off is below 0. */
export interface SheetRow extends Partial<Record<Column, number>> {
  /** The section. */
  title: string;
  label: string;
  /** What the rows before it come to. */
  result?: boolean;
}

type Amounts = Partial<Record<Column, number>>;

export type TableRow = [label: string, amounts: Amounts];

/** Amounts in grosze with what they are. */
export type Lines = [label: string, amount: number][];

/** What the deductions leave of an income. */
export const LEFT = 'Dochód po odliczeniach';

export const sumOf = (lines: Lines): number => total(lines.map(([, amount]) => amount));

/** The same amounts, to be taken off. */
export const lessen = (lines: Lines): Lines => lines.map(([label, amount]) => [label, -amount]);

/** What brings an amount to whole złote. */
export const rounding = (amount: number): Lines[number] => ['Zaokrąglenie do pełnych złotych', wholeZlote(amount) - amount];

/**
 * The computation as it is printed. Whatever changes a result has a line here, and a section ends in what was computed, not in
 * its own sum: one that does not add up has forgotten something.
 */
export class Sheet {
  readonly rows: SheetRow[] = [];

  /** A column that leads from one amount to the next. The next column of its section may go on from there. */
  lead(title: string, lines: Lines, [label, result]: Lines[number]): void {
    if (!result && lines.every(([, amount]) => !amount)) return;
    const last = this.rows.at(-1);
    const goesOn = last?.title === title && last.label === lines[0][0];
    this.list(title, goesOn ? lines.slice(1) : lines);
    this.rows.push({ title, label, amount: result / 100, result: true });
  }

  /** The same where most returns have nothing that changes the first amount: then there is nothing to tell. */
  adjust(title: string, lines: Lines, result: Lines[number]): void {
    const filled = lines.filter(([, amount]) => amount);
    if (filled.length > 1 || sumOf(filled) !== result[1]) this.lead(title, filled, result);
  }

  /** Amounts that stand for themselves. */
  list(title: string, lines: Lines): void {
    for (const [label, amount] of lines) if (amount) this.rows.push({ title, label, amount: amount / 100 });
  }

  /** Several columns with what each comes to. */
  table(title: string, rows: readonly TableRow[], total: Amounts): void {
    const filled = rows.filter(([, amounts]) => Object.values(amounts).some(Boolean));
    for (const [label, amounts] of filled) this.rows.push({ title, label, ...inZlote(amounts) });
    if (filled.length) this.rows.push({ title, label: 'Razem', ...inZlote(total), result: true });
  }
}

function inZlote(amounts: Amounts): Amounts {
  return Object.fromEntries(Object.entries(amounts).flatMap(([column, amount]) => (amount ? [[column, amount / 100]] : [])));
}

/** The rows that a return holds, which may come from a file that somebody else has written. */
export function readSheet(rows: unknown): SheetRow[] {
  if (!Array.isArray(rows)) return [];
  return rows.map((row) => ({
    title: String(row?.title ?? ''),
    label: String(row?.label ?? ''),
    result: row?.result === true,
    ...Object.fromEntries(COLUMNS.flatMap((column) => (Number(row?.[column]) ? [[column, Number(row[column])]] : []))),
  }));
}
