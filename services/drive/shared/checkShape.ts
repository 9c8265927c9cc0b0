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

/** Characters of what lists show of a record: far more than anybody needs, and little enough for hundreds. */
const MAX_LISTED = 10_000;

/** What one account stores is read by others: a record that is none, or a huge one, would keep their application from starting. */
export function checkShape(table: string, fields: Fields): void {
  const { '@type': type = TYPES[table], meta_header = null } = fields;
  const isSmall = JSON.stringify(table === 'profiles' ? fields : meta_header).length <= MAX_LISTED;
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
