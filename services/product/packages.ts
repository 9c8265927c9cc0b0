import { strToU8, zipSync } from 'fflate';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { FieldTypes } from '#fields/FieldTypes';
import { DataFormatter } from '#util/DataFormatter';
import { FieldFormats } from '#util/FieldFormats';
import { RecordTree } from '#util/RecordTree';
import type { XMLTree } from '#util/XMLWriter';
import { findEntry } from '../secure/catalogue';
import type { FieldDefinition } from './definitions/Definition';
import { definitionOf } from './definitions/definitionOf';
import { drawPage, layOut, PAGE, type PaperPage } from './paper';
import { titleOf } from './printReturn';

/** Gives the packages from which the editor makes forms: their fields on pages of paper and, for small screens, by section. */
export function packages(): Hono {
  // Definitions stay as they are while the services run.
  const made = new Map<string, Uint8Array<ArrayBuffer>>();
  return new Hono().get('/', (c) => {
    const id = c.req.query('formid') ?? '';
    const file = made.get(id) ?? pack(findForm(id));
    made.set(id, file);
    return c.body(file, 200, { 'Content-Type': 'application/zip' });
  });
}

function pack({ hidden = [], id, printing, symbol, sections, pages }: ReturnType<typeof findForm>): Uint8Array<ArrayBuffer> {
  const steps = sections.map(({ title, fields }) => ({ '@label': title, field: fields.map((field) => ({ '@id': field.id })) }));
  const pictures = pages.map((page, index) => [`${index + 1}.svg`, strToU8(drawPage(page))]);
  const files = {
    [`${id}.xml`]: write({
      formDef: { '@symbol': symbol, msg_print: printing },
      page: pages.map((page, index) => describePage(page, index ? [] : hidden, index)),
    }),
    'xml.wizard': write({ section: steps }),
    ...Object.fromEntries(pictures),
  };
  return new Uint8Array(zipSync(files));
}

/** Gives pictures of the pages, for the catalogue; of a form that only goes with a return, a page that tells so. */
export function pagePictures(): Hono {
  return new Hono().get('/:kind/brisko/:digit/:id/:file{\\d+\\.png}', (c) => {
    const entry = findEntry(c.req.param('id'));
    const attachment = entry && !definitionOf(entry.id).sections.length && { title: 'Załącznik do zeznania', fields: [] };
    const pages = attachment ? layOut(entry.symbol, titleOf(entry.id), [attachment]) : findForm(c.req.param('id')).pages;
    const page = pages[Number.parseInt(c.req.param('file'), 10) - 1];
    if (!page) throw new HTTPException(404, { message: 'Nie ma tej strony' });
    return c.body(drawPage(page), 200, { 'Content-Type': 'image/svg+xml; charset=utf-8' });
  });
}

function findForm(id: string | undefined) {
  const entry = findEntry(id);
  const definition = entry && definitionOf(entry.id);
  if (!definition?.sections.length) throw new HTTPException(404, { message: 'Nie ma definicji tego formularza' });
  return { ...entry!, ...definition, pages: layOut(entry!.symbol, titleOf(entry!.id), definition.sections) };
}

function write(doc: object): Uint8Array {
  return strToU8(RecordTree.printXML({ root: 'doc', tree: doc }));
}

function describePage({ fields }: PaperPage, hidden: FieldDefinition[], index: number): XMLTree {
  const { width, height } = PAGE;
  const size = { '@x': 0, '@y': 0, '@width': width, '@height': height };
  return {
    ...size,
    field: [
      { '@id': `page_${index + 1}`, '@type': 'img', ...size },
      ...fields.map(({ definition, place }, at) => ({
        ...describe(definition),
        '@tabindex': at + 1,
        ...Object.fromEntries(Object.entries(place).map(([name, value]) => [`@${name}`, value])),
      })),
      ...hidden.map((definition) => ({ ...describe(definition), '@x': -1, '@y': -1 })),
    ],
  };
}

function describe(definition: FieldDefinition): XMLTree {
  const { id, label, maxChars, type, value, required, format, field, table, purpose } = definition;
  const [, group, number] = /^(\D+)(\d+)$/.exec(table ?? '') ?? [];
  const isTyped = FieldTypes.typeNumber(type) && !FieldTypes.typeFun(definition);
  return {
    '@id': id,
    '@type': type,
    // Whoever shows the label tells the position, too.
    '@label': label.replace(/^\d+\. /, ''),
    '@default_value': value,
    '@format': format ?? (isTyped ? FieldFormats.FORMAT_POSITIVE : undefined),
    '@align': FieldTypes.typeNumber(type) ? undefined : 'left',
    '@field': field,
    '@table': group,
    '@table_number': number,
    '@required': required && 1,
    '@maxChars': maxChars,
    '@edek_value': purpose && 'CelZlozenia',
    validation: writeCheck(definition),
  };
}

/** The formula that checks a field: its limits, then whatever else its definition asks. */
function writeCheck({ check, from, id, to, type }: FieldDefinition): string | undefined {
  const isDay = FieldTypes.typeDate(type);
  const [value, least, most] = isDay
    ? [`DateUtil.parseDate(${id})`, `DateUtil.parseDate("${from}")`, 'new Date()']
    : [id, from, to];
  const limits: [condition: string, message: string][] = [];
  if (from !== undefined) {
    const text = isDay ? `Podaj dzień od ${DataFormatter.formatDateBirth(from)}` : `Podaj liczbę od ${from}`;
    limits.push([`${value} < ${least}`, text]);
  }
  if (to !== undefined) limits.push([`${value} > ${most}`, isDay ? 'Ten dzień jeszcze nie nastąpił' : `Podaj liczbę do ${to}`]);
  const formula = limits.reduceRight(
    (rest, [condition, message]) => `jezeli(${id} && ${condition}, "${message}", ${rest})`,
    check ?? '""',
  );
  return limits.length ? formula : check;
}
