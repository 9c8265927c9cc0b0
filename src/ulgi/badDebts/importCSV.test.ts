import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { readDebts } from './importCSV';

/** The letters of the file in the code page of its program. */
const LETTERS: Record<string, number> = { ł: 0xb3, ż: 0xbf, ź: 0x9f, ó: 0xf3, Ż: 0xaf };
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
    [{ 0: 'dlug' }, 'Nieprawidłowy typ w wierszu nr 4'],
    [{ 1: '123' }, 'Nieprawidłowa wartość NIP w wierszu nr 5'],
    [{ 4: '1 23,56' }, 'Nieprawidłowa kwota w wierszu nr 6'],
    [{ 5: '2022-02-30' }, 'Nieprawidłowa data wystawienia w wierszu nr 7'],
    [{ 7: '2021-05-05' }, 'Nieprawidłowa data uregulowania w wierszu nr 8'],
    [{ 8: '7' }, 'Nieznany typ źródła w wierszu nr 9'],
    [{ 4: '-500' }, 'Nieprawidłowa kwota w wierszu nr 10'],
    [{ 4: 'Infinity' }, 'Nieprawidłowa kwota w wierszu nr 11'],
    [
      { 8: '2' },
      'Nieprawidłowy typ źródła w wierszu nr 12. Typ źródła: "prawa własności intelektualnej (PIT/IP)" nie występuje w tej deklaracji',
    ],
  ];
  const file = fileOf(['sep=;', HEADER, row(), '', ...wrong.map(([change]) => row(change))]);
  const { entries, errors } = await readDebts(file, dane);
  expect(errors).toEqual(wrong.map(([, message]) => message));
  expect(entries).toHaveLength(1);
  expect(entries[0]).toMatchObject({ typ: 'Dłużnik', kwota: 1234.56, dataTerminuZaplaty: '2022-02-28', typZrodla: '0' });
});

test.each(['2019', '2021', '2023'])('what the page of an entry refuses is no entry of a file, either: %s', async (year) => {
  const wrong = [row({ 4: '-500' }), row({ 6: '0202-01-31' })];
  expect(await readDebts(fileOf([HEADER, ...wrong]), new DaneKreatora(year, 1, true))).toEqual({
    entries: [],
    errors: ['Nieprawidłowa kwota w wierszu nr 2', 'Nieprawidłowa data terminu zapłaty w wierszu nr 3'],
    known: 0,
  });
});

test('quotes in a name take no other row with them', async () => {
  const plain = row().replace(/"Firma .*?""";/, '"Żuk" sp. z o.o.;');
  const unclosed = row({ 3: 'F/2' }).replace(/"Firma .*?""";/, '"Żuk;');
  const { entries, errors } = await readDebts(
    fileOf([HEADER, plain, unclosed, row({ 3: 'F/3' })]),
    new DaneKreatora('2022', 1, true),
  );
  expect(errors).toEqual([]);
  expect(entries.map(({ nazwa }) => nazwa)).toEqual(['"Żuk" sp. z o.o.', '"Żuk', 'Firma "żuk"']);
});

test('a file in UTF-8 is read as well, and what is on the list already is not taken twice', async () => {
  const dane = new DaneKreatora('2022', 1, true);
  const file = new Blob([`\uFEFF${HEADER}\n${row({ 4: '1\u00a0234,56' })}\n`]);
  const { entries } = await readDebts(file, dane);
  expect(entries).toMatchObject([{ nazwa: 'Firma "żuk"', kwota: 1234.56 }]);
  expect(await readDebts(file, dane, entries)).toEqual({ entries: [], errors: [], known: 1 });
});

test('a file without days of settlement holds what is unsettled', async () => {
  const lines = [HEADER, row()].map((line) => line.split(';').toSpliced(7, 1).join(';'));
  const { entries } = await readDebts(fileOf(lines), new DaneKreatora('2022', 1, true));
  expect(entries).toMatchObject([{ dataUregulowania: '', typZrodla: '0' }]);
});

test('of a file of another kind the missing columns are named once', async () => {
  const { errors } = await readDebts(new Blob([`nazwa,kwota\n${'a,1\n'.repeat(50)}`]), new DaneKreatora('2022', 1, true));
  expect(errors).toEqual([expect.stringContaining('brakuje kolumn: Dłużnik/Wierzyciel, NIP')]);
});
