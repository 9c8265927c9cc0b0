import { DriveRefusal } from './DriveRefusal';
import type { Fields } from './SharedRecords';

/** What a table holds, by the name under which the application knows it. */
export const TYPES: Record<string, string> = {
  forms: 'com.kavel.data.DBForm',
  files: 'com.kavel.data.DBDocument',
  profiles: 'com.kavel.data.DBProfile',
  attachments: 'com.kavel.data.DBAttachment',
};

/** An example of what the application reads before anybody opens a record: '' is a text, 0 whatever is neither a list nor a map. */
const LISTED = {
  title: '',
  archived: 0,
  meta_header: {
    forms: [''],
    users: [{}],
    edekl: { id: 0, status: 0, statusOpis: '', dateSend: 0, dateReceive: 0 },
    edeklHeader: {},
    taxpayers: '',
    customTitle: 0,
    filled: 0,
  },
};

/** Any other text than '' has to be this very one. */
const SHAPES: Record<string, object> = {
  profiles: {
    ...LISTED,
    year: 0,
    profile_type: 0,
    customData: { omitCheckNIP: [''] },
    personCompanyProfile: { '@type': 'com.kavel.data.DBPersonCompany', ...LISTED, NIP: 0 },
  },
  attachments: { title: '', mimetype: 0, ext: 0 },
};

/** What lists show of a document. Of a profile, and of a file, they show all. */
const HEADER = ['@type', 'id', 'title', 'meta_header', 'archived'];
/** Characters of what lists show of a record. The profile of a company has a thousand, and a person may have thousands of records. */
const MAX_LISTED = 10_000;

export function listedOf(table: string, fields: Fields): Fields {
  return table in SHAPES ? fields : (Object.fromEntries(HEADER.map((name) => [name, fields[name]])) as Fields);
}

/** What one account stores is read by others: a record that is none, or a huge one, would keep their application from starting. */
export function checkShape(table: string, fields: Fields): void {
  const { '@type': type = TYPES[table] } = fields;
  const isSmall = JSON.stringify(listedOf(table, fields)).length <= MAX_LISTED;
  if (!isSmall || type !== TYPES[table] || !fits(fields, SHAPES[table] ?? LISTED)) {
    throw new DriveRefusal(400, 'Niepoprawne dane');
  }
}

function fits(value: unknown, example: unknown): boolean {
  if (typeof example === 'string') return typeof value === 'string' && (!example || value === example);
  if (typeof example !== 'object') return value === null || typeof value !== 'object';
  if (Array.isArray(example)) return Array.isArray(value) && value.every((item) => fits(item, example[0]));
  if (typeof value !== 'object' || !value || Array.isArray(value)) return false;
  return Object.entries(example!).every(([name, part]) => !Object.hasOwn(value, name) || fits((value as any)[name], part));
}
