import type { DaneKreatora } from '#pit/DaneKreatora';
import { DataFormatter } from '#util/DataFormatter';
import { RecordTree } from '#util/RecordTree';
import { computeReturn } from '../tax/computeReturn';
import { type Column, readSheet, type SheetRow } from '../tax/Sheet';
import { type FilledLine, fillForm } from './forms';
import type { Section } from './writePDF';

/** The titles of columns in their order: lines of official forms have the same names. */
const TITLES: Record<Exclude<Column, 'amount'>, string> = {
  revenue: 'przychód',
  cost: 'koszty',
  income: 'dochód',
  loss: 'strata',
  advance: 'zaliczki',
  base: 'podstawa',
  tax: 'ryczałt',
};
const COLUMNS = Object.keys(TITLES) as (keyof typeof TITLES)[];

/** How a computed return comes to its result, with the numbers that lines have on the official form; `zeros` fills empty ones. */
export function printSheet(dane: DaneKreatora, zeros: boolean): Section[] {
  const rows = sheetOf(dane);
  const form = fillForm(dane, zeros);
  const printed = new Set<FilledLine>();
  const cellOf = (row: SheetRow, amount: number | undefined, column?: string) => {
    const line = form
      .find(({ title }) => title === row.title)
      ?.lines.find(({ label, of }) => (column ? of === row.label && label === column : label === row.label));
    if (line) printed.add(line);
    return amount === undefined && !zeros ? undefined : toCell(amount ?? 0, line?.position, row.result);
  };
  const sections = [...new Set(rows.map(({ title }) => title))].map((title): Section => {
    const ofTitle = rows.filter((row) => row.title === title);
    const columns = COLUMNS.filter((column) => ofTitle.some((row) => row[column]));
    const cells = (row: SheetRow) =>
      columns.length ? columns.map((column) => cellOf(row, row[column], TITLES[column])) : [cellOf(row, row.amount ?? 0)];
    return {
      title,
      columns: columns.length ? columns.map((column) => TITLES[column]) : undefined,
      rows: ofTitle.map((row) => ({ label: row.label, cells: cells(row) })),
    };
  });
  // Lines of the form that the computation has no use for, such as those that are 0.
  for (const { title, lines } of form) {
    const rest = lines.filter((line) => !printed.has(line) && (line.amount || zeros) && !line.of);
    const added = rest.map(({ amount, label, position, result }) => ({ label, cells: [toCell(amount, position, result)] }));
    const section = sections.find((known) => known.title === title);
    if (section) section.rows.push(...added);
    else sections.push({ title, rows: added });
  }
  return sections;
}

function toCell(amount: number, number: number | undefined, strong: boolean | undefined) {
  return { number, value: DataFormatter.formatNumber(amount).replace('-', '\u2212'), strong };
}

/**
 * The computation of a return line by line. A file of another program does not bring it: there it is found again, unless the
 * tax would be another one here.
 */
function sheetOf(dane: DaneKreatora): SheetRow[] {
  if (dane.obliczenie) return readSheet(dane.obliczenie.source);
  const again: DaneKreatora = RecordTree.cloneObject(dane, false);
  computeReturn(again);
  const results = (of: DaneKreatora) => [of.suma_podatek(), of.suma_do_zaplaty_zwrotu(true), of.suma_do_zaplaty_zwrotu()].join();
  return results(again) === results(dane) ? readSheet(again.obliczenie!.source) : [];
}
