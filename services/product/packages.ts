import { strToU8, zipSync } from 'fflate';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { RecordTree } from '#util/RecordTree';
import { catalogue } from '../secure/catalogue';
import { definitionOf, type SectionDefinition } from './definitions';

/** A page in the units of the editor, with a row for each field. */
const WIDTH = 1240;
const MARGIN = 80;
const ROW = 50;
const LABEL_WIDTH = 560;

/** Gives the packages from which the editor makes forms: their fields on a page and, for small screens, by section. */
export function packages(): Hono {
  return new Hono().get('/', (c) => {
    const entry = catalogue.find(({ id }) => id === c.req.query('formid'));
    const sections = entry ? definitionOf(entry.id) : [];
    if (!entry || !sections.length) throw new HTTPException(404, { message: 'Nie ma definicji tego formularza' });
    const files = {
      [`${entry.id}.xml`]: write({ formDef: { '@symbol': entry.symbol }, page: pageOf(sections) }),
      'xml.wizard': write({ section: sections.map(sectionOf) }),
    };
    return c.body(new Uint8Array(zipSync(files)), 200, { 'Content-Type': 'application/zip' });
  });
}

function write(doc: object): Uint8Array {
  return strToU8(RecordTree.printXML({ root: 'doc', tree: doc }));
}

function pageOf(sections: SectionDefinition[]): object {
  const fields = sections.flatMap((section) => section.fields);
  const place = (row: number, column: number) => ({
    '@x': MARGIN + column * LABEL_WIDTH,
    '@y': MARGIN + row * ROW,
    '@height': 30,
  });
  return {
    '@width': WIDTH,
    '@height': 2 * MARGIN + fields.length * ROW,
    field: fields.flatMap(({ id, label, type }, row) => [
      { '@id': `label_${id}`, '@type': 'dl', '@default_value': label, ...place(row, 0), '@width': LABEL_WIDTH - 20 },
      { '@id': id, '@type': type, '@label': label, '@tabindex': row + 1, ...place(row, 1), '@width': 500 },
    ]),
  };
}

function sectionOf({ title, fields }: SectionDefinition): object {
  return { '@label': title, field: fields.map(({ id, label, type }) => ({ '@id': id, '@type': type, '@label': label })) };
}
