import type { DaneKreatora } from '#pit/DaneKreatora';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { ValidationUtil } from '#util/ValidationUtil';
import { sourcesOf } from './sources';

type Row = ReadonlyMap<string, string>;

export interface ImportedDebts {
  entries: DaneWierzycielDluznik[];
  /** What is wrong with the rows that were left out. */
  errors: string[];
}

const KINDS = ['Dłużnik', 'Wierzyciel'];
const SOURCES = ['0', '1', '2', '3'];

/** "2023-01-31", or the day first: "31.01.2023". Nothing for a day that does not exist. */
function readDate(text: string): string | null {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(text) ?? [];
  const [, dayFirst, month2, year2] = /^(\d\d?)[.-](\d\d?)[.-](\d{4})$/.exec(text) ?? [];
  const parts = year ? [year, month, day] : [year2, month2?.padStart(2, '0'), dayFirst?.padStart(2, '0')];
  const date = parts.join('-');
  const time = Date.parse(`${date}T00:00:00Z`);
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(date) ? date : null;
}

/** Reads a row, or says what is wrong with it first. */
function readRow(row: Row, dane: DaneKreatora): DaneWierzycielDluznik | string {
  const rok = dane.Rok!;
  const cell = (name: string) => row.get(name)?.trim() ?? '';
  const kind = cell('Dłużnik/Wierzyciel');
  // Złote and grosze as the page takes them: none below 0, no other notation.
  const amount = /^\d{1,12}([.,]\d{1,2})?$/.test(cell('kwota')) && Number(cell('kwota').replace(',', '.'));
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

/** Reads claims and debts from a file as spreadsheets write it here: columns parted by ";", in the Windows code page. */
export async function readDebts(file: Blob, dane: DaneKreatora): Promise<ImportedDebts> {
  const [{ default: papa }, bytes] = await Promise.all([import('papaparse'), file.arrayBuffer()]);
  const text = new TextDecoder('windows-1250').decode(bytes);
  const [header = [], ...lines] = papa.parse<string[]>(text, { delimiter: ';', skipEmptyLines: 'greedy' }).data;
  const result: ImportedDebts = { entries: [], errors: [] };
  for (const [index, cells] of lines.entries()) {
    const row: Row = new Map(header.map((name, column) => [name.trim(), cells[column] ?? '']));
    const read = readRow(row, dane);
    if (typeof read !== 'string') {
      result.entries.push(read);
      continue;
    }
    const title = ZelvoUtils.getTypZrodlaTitle(row.get('typ źródła')?.trim() ?? '');
    const reason = read === 'Nieprawidłowy typ źródła' ? `. Typ źródła: "${title}" nie występuje w tej deklaracji` : '';
    result.errors.push(`${read} w wierszu nr ${index + 1}${reason}`);
  }
  return result;
}
