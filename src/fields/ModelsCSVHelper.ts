import { SimpleCollection } from '#data/SimpleCollection';
import { FormFieldDef } from './FormFieldDef';

/** What the field-model file says of one field name, field type or other word of form definitions. */
export interface FieldModelRow {
  type: string;
  table: string;
  field: string;
  id: string;
  label: string;
  desc: string;
  personGroup: string;
  default_value?: string;
  test_value?: string;
  prompt?: string;
}

const COLUMNS = ['type', 'table', 'field', 'label', 'desc', 'personGroup', 'default_value', 'test_value', 'prompt'] as const;
const REQUIRED_COLUMNS = 6;
const UNUSED_TABLES = ['type_konto_bankowe', 'type_nieruchomosc', 'type_miejsce_dzial'];

/** Reads the field-model file: a row a line, fields between semicolons, nothing quoted. */
export class ModelsCSVHelper {
  static parseModelsCSV(text: string): FieldModelRow[] {
    const lines = text.replaceAll('\r', '').split('\n').filter(Boolean);
    return lines.map(readRow).filter((row) => !UNUSED_TABLES.includes(row.table));
  }

  /** The field definitions that the rows describe, as the application model keeps them. */
  static createModels(rows: readonly FieldModelRow[]): SimpleCollection<FormFieldDef> {
    const models = rows.map((row) => FormFieldDef.createDef(row.id, '', { ...row, type: row.type || 'models.csv' }));
    return new SimpleCollection(models, 'Dostępne typy pól');
  }
}

function readRow(line: string): FieldModelRow {
  const fields = line.split(';');
  if (fields.length < REQUIRED_COLUMNS) {
    throw new Error(`Błędny plik models.csv, nieprawidłowa liczba kolumn: ${fields.length}`);
  }
  const members = COLUMNS.slice(0, fields.length).map((column, index) => [column, fields[index]]);
  return { ...Object.fromEntries(members), id: fields[2] };
}
