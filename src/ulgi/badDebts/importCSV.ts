import { ValidationUtil } from '#checks/ValidationUtil';
import { fetchPart } from '#lib/late';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { decodeText } from '#util/decodeText';
import { sourcesOf } from './sources';

type Row = ReadonlyMap<string, string>;

export interface ImportedDebts {
  entries: DaneWierzycielDluznik[];
  /** What is wrong with the rows that were left out. */
  errors: string[];
  /** How many rows were on the list already. */
  known: number;
}

/** Without a "data uregulowania" nothing was settled. */
const COLUMNS = [
  'Dłużnik/Wierzyciel',
  'NIP',
  'nazwa',
  'nr faktury',
  'kwota',
  'data wystawienia',
  'data terminu zapłaty',
  'typ źródła',
];
const KINDS = ['Dłużnik', 'Wierzyciel'];
const SOURCES = ['0', '1', '2', '3'];

/** "2023-01-31", or the day first: "31.01.2023". Nothing for a day that the page refuses. */
function readDate(text: string): string | null {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(text) ?? [];
  const [, dayFirst, month2, year2] = /^(\d\d?)[.-](\d\d?)[.-](\d{4})$/.exec(text) ?? [];
  const parts = year ? [year, month, day] : [year2, month2?.padStart(2, '0'), dayFirst?.padStart(2, '0')];
  const date = parts.join('-');
  return ValidationUtil.isValidDate(date) ? date : null;
}

/** Reads a row, or says what is wrong with it first. */
function readRow(row: Row, dane: DaneKreatora): DaneWierzycielDluznik | string {
  const rok = dane.Rok!;
  const cell = (name: string) => row.get(name)?.trim() ?? '';
  const kind = cell('Dłużnik/Wierzyciel');
  // Złote and grosze as the page takes them: none below 0, no other notation. Spreadsheets part the thousands.
  const written = cell('kwota').replace(/(\d)\s(?=\d{3}(?!\d))/g, '$1');
  const amount = /^\d{1,12}([.,]\d{1,2})?$/.test(written) && Number(written.replace(',', '.'));
  const [issued, due, settled] = ['data wystawienia', 'data terminu zapłaty', 'data uregulowania'].map((name) =>
    readDate(cell(name)),
  );
  const source = cell('typ źródła');
  if (!KINDS.includes(kind)) return 'Nieprawidłowy typ';
  if (!ValidationUtil.isValidNIP(cell('NIP'))) return 'Nieprawidłowa wartość NIP';
  if (!cell('nazwa')) return 'Nieprawidłowa nazwa';
  if (!cell('nr faktury')) return 'Nieprawidłowy numer faktury';
  if (!amount) return 'Nieprawidłowa kwota';
  if (!issued) return 'Nieprawidłowa data wystawienia';
  if (!due) return 'Nieprawidłowa data terminu zapłaty';
  if (cell('data uregulowania') && !(settled && settled >= rok)) return 'Nieprawidłowa data uregulowania';
  if (!SOURCES.includes(source)) return 'Nieznany typ źródła';
  if (!sourcesOf(dane).some(({ id }) => id === source)) return 'Nieprawidłowy typ źródła';
  const entry = Object.assign(new DaneWierzycielDluznik(kind), {
    NIP: cell('NIP'),
    nazwa: cell('nazwa'),
    nrFaktury: cell('nr faktury'),
    kwota: amount,
    dataWystawienia: issued,
    dataTerminuZaplaty: due,
    dataUregulowania: settled ?? '',
    typZrodla: source,
  });
  entry.obliczKwoteUregulowania(rok);
  return entry;
}

/**
 * A cell that begins with a quote without being in quotes ("Żuk" sp. z o.o.) would take the next rows with it, as would one whose
 * end is missing: both are put in quotes as they stand.
 */
function mendQuotes(text: string): string {
  const cells = /(^|[;\r\n])(?:("(?:[^"\r\n]|"")*"|"(?:[^";]|"")*")(?=[;\r\n]|$)|("[^;\r\n]*))/g;
  return text.replace(cells, (_cell, before, quoted, open) => before + (quoted ?? `"${open.replaceAll('"', '""')}"`));
}

/** What tells one claim or debt from another. */
function identityOf(entry: DaneWierzycielDluznik): string {
  const { dataTerminuZaplaty, dataUregulowania, dataWystawienia, kwota, NIP, nrFaktury, typ, typZrodla } = entry;
  const party = NIP?.replace(/\D/g, '');
  return [typ, party, nrFaktury, Number(kwota), dataWystawienia, dataTerminuZaplaty, dataUregulowania, typZrodla].join('|');
}

/**
 * Reads claims and debts from a file as spreadsheets write it here: columns parted by ";". Rows are counted as the spreadsheet
 * does. Those that are among the `known` ones already are not taken again.
 */
export async function readDebts(
  file: Blob,
  dane: DaneKreatora,
  known: readonly DaneWierzycielDluznik[] = [],
): Promise<ImportedDebts> {
  const [{ default: papa }, content] = await Promise.all([fetchPart(() => import('papaparse')), file.arrayBuffer()]);
  // Spreadsheets take the line with which some files name their separator for no row.
  const text = decodeText(content).replace(/^"?sep=.*\r?\n/i, '');
  const rows = papa.parse<string[]>(mendQuotes(text), { delimiter: ';' }).data;
  const isFilled = (cells: string[]) => cells.some((cell) => cell.trim());
  const headerIndex = rows.findIndex(isFilled);
  const header = (rows[headerIndex] ?? []).map((name) => name.trim());
  const result: ImportedDebts = { entries: [], errors: [], known: 0 };
  const missing = COLUMNS.filter((name) => !header.includes(name));
  if (missing.length) {
    result.errors.push(`W pliku brakuje kolumn: ${missing.join(', ')}. Kolumny powinny być oddzielone średnikiem.`);
    return result;
  }
  const taken = new Set(known.map(identityOf));
  for (const [index, cells] of rows.entries()) {
    if (index <= headerIndex || !isFilled(cells)) continue;
    const row: Row = new Map(header.map((name, column) => [name, cells[column] ?? '']));
    const read = readRow(row, dane);
    if (typeof read === 'string') {
      const title = ZelvoUtils.getTypZrodlaTitle(row.get('typ źródła')?.trim() ?? '');
      const reason = read === 'Nieprawidłowy typ źródła' ? `. Typ źródła: "${title}" nie występuje w tej deklaracji` : '';
      result.errors.push(`${read} w wierszu nr ${index + 1}${reason}`);
    } else if (taken.has(identityOf(read))) {
      result.known++;
    } else {
      taken.add(identityOf(read));
      result.entries.push(read);
    }
  }
  return result;
}
