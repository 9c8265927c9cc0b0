import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { readDebts } from './importCSV';

/** The letters of the file in the code page of its program. */
const LETTERS: Record<string, number> = { ł: 0xb3, ż: 0xbf, ź: 0x9f, ó: 0xf3 };
const fileOf = (lines: string[]) =>
  new Blob([Uint8Array.from(lines.join('\r\n'), (letter) => LETTERS[letter] ?? letter.charCodeAt(0))]);

const HEADER = 'Dłużnik/Wierzyciel;NIP;nazwa;nr faktury;kwota;data wystawienia;data terminu zapłaty;data uregulowania;typ źródła';
const row = (changes: Record<number, string> = {}) =>
  Object.assign(['Dłużnik', '1234563218', 'Firma "żuk"', 'F/1', '1234,56', '2022-01-31', '28.02.2022', '', '0'], changes)
    .map((cell) => `"${cell.replaceAll('"', '""')}"`)
    .join(';');

test('claims and debts come from a spreadsheet; each row that does not fit is named', async () => {
  const dane = Object.assign(new DaneKreatora('2022', 1, true), { aktywnaPit28: true });
  const wrong: [change: Record<number, string>, message: string][] = [
    [{ 0: 'dlug' }, 'Nieprawidłowy typ w wierszu nr 2'],
    [{ 1: '123' }, 'Nieprawidłowa wartość NIP w wierszu nr 3'],
    [{ 4: '1 234,56' }, 'Nieprawidłowa kwota w wierszu nr 4'],
    [{ 5: '2022-02-30' }, 'Nieprawidłowa data wystawienia w wierszu nr 5'],
    [{ 7: '2021-05-05' }, 'Nieprawidłowa data uregulowania w wierszu nr 6'],
    [{ 8: '7' }, 'Nieznany typ źródła w wierszu nr 7'],
    [{ 4: '-500' }, 'Nieprawidłowa kwota w wierszu nr 8'],
    [{ 4: 'Infinity' }, 'Nieprawidłowa kwota w wierszu nr 9'],
    [
      { 8: '2' },
      'Nieprawidłowy typ źródła w wierszu nr 10. Typ źródła: "prawa własności intelektualnej (PIT/IP)" nie występuje w tej deklaracji',
    ],
  ];
  const file = fileOf([HEADER, row(), '', ...wrong.map(([change]) => row(change))]);
  const { entries, errors } = await readDebts(file, dane);
  expect(errors).toEqual(wrong.map(([, message]) => message));
  expect(entries).toHaveLength(1);
  expect(entries[0]).toMatchObject({ typ: 'Dłużnik', kwota: 1234.56, dataTerminuZaplaty: '2022-02-28', typZrodla: '0' });
});
