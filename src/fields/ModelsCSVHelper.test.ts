/*
 * Pins down how lines of the field-model file become rows, then fetches the real file and looks up
 * labels by id in the collection made from it.
 */
import { expect, test } from 'vitest';
import { FieldTypes } from './FieldTypes';
import { ModelsCSVHelper } from './ModelsCSVHelper';

test('reads rows with and without the later columns and leaves out tables that nobody uses', () => {
  // Nine fields fill every column. The blank line and the row of an unused table vanish. The last
  // row has just the six required fields, so it gets no `default_value`, `test_value` or `prompt`,
  // and its quotes stay in the label.
  const text =
    'woj;type;woj;województwo;;;;wielkopolskie;województwo\r\n\r\nt;type_miejsce_dzial;x;y;;\r\n;table;osoba;"osoba";;';
  expect(ModelsCSVHelper.parseModelsCSV(text)).toEqual([
    {
      type: 'woj',
      table: 'type',
      field: 'woj',
      id: 'woj',
      label: 'województwo',
      desc: '',
      personGroup: '',
      default_value: '',
      test_value: 'wielkopolskie',
      prompt: 'województwo',
    },
    { type: '', table: 'table', field: 'osoba', id: 'osoba', label: '"osoba"', desc: '', personGroup: '' },
  ]);
  // One field short of the required six: the whole parse throws, the row is not skipped.
  expect(() => ModelsCSVHelper.parseModelsCSV('a;b;c;d;e')).toThrow('Błędny plik models.csv, nieprawidłowa liczba kolumn: 5');
});

test('the file that comes with the application labels persons, companies and places', async () => {
  const file = await fetch('/data/models.csv');
  const models = ModelsCSVHelper.createModels(ModelsCSVHelper.parseModelsCSV(await file.text()));
  const labels = ['pierwszeImie', 'woj', 'nazwaPelna', 'id'].map((id) => models.getItemById(id)!.getFormattedLabel());
  expect(labels).toEqual(['imię', 'województwo', 'nazwa pełna', 'Id osoby']);
  // A type, a table or a format is described for those who make forms, and labels no field.
  expect(models.source.filter(({ table }) => table === 'type').map(({ id }) => id)).toContain(FieldTypes.KWOTA);
  expect(models.getItemById(FieldTypes.KWOTA)!.getFormattedLabel()).toBe('');
});
