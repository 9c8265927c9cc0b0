import { type XMLTree, XMLWriter } from '#util/XMLWriter';
import type { FieldDefinition, SectionDefinition } from './definitions/Definition';

/** A page of paper in the units of the editor: a field is a box with its label above what is typed. */
export const PAGE = { width: 1240, height: 1754 };
const MARGIN = 70;
const COLUMN = (PAGE.width - 2 * MARGIN) / 12;
const BOX = 58;
const TITLE = 34;
const GAP = 12;
const INK = '#1f2933';

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface PaperPage {
  fields: { definition: FieldDefinition; place: Place }[];
  /** What is printed: boxes and texts. */
  printed: { rect: XMLTree[]; text: XMLTree[] };
}

/** Puts the sections of a form on pages, their fields in rows of boxes; a title stays with the row below it. */
export function layOut(symbol: string, title: string, sections: SectionDefinition[]): PaperPage[] {
  const pages: PaperPage[] = [];
  let top = PAGE.height;
  const makeRoom = (height: number) => {
    if (top + height <= PAGE.height - MARGIN) return;
    pages.push({ fields: [], printed: { rect: [], text: [] } });
    const isFirst = pages.length === 1;
    print(symbol, MARGIN, 30, isFirst ? 30 : 16, true);
    if (isFirst) print(title, MARGIN + 20 * symbol.length + 30, 41, 16);
    top = isFirst ? MARGIN + GAP : MARGIN;
  };
  const print = (text: string, x: number, y: number, size: number, isBold = false) =>
    pages.at(-1)!.printed.text.push({
      '@x': Math.round(x),
      '@y': Math.round(y + size),
      '@font-size': size,
      '@font-weight': isBold ? 'bold' : undefined,
      '#text': text,
    });
  const frame = ({ x, y, width, height }: Place, fill: string) =>
    pages.at(-1)!.printed.rect.push({ '@x': x, '@y': y, '@width': width, '@height': height, '@fill': fill, '@stroke': INK });

  for (const { title: heading, fields } of sections) {
    makeRoom(TITLE + BOX);
    frame({ x: MARGIN, y: top, width: 12 * COLUMN, height: TITLE }, '#e6ecdf');
    print(heading, MARGIN + 10, top + 8, 16, true);
    top += TITLE;
    for (const row of rowsOf(fields)) {
      makeRoom(BOX);
      let left = MARGIN;
      for (const definition of row) {
        const width = widthOf(definition) * COLUMN;
        frame(
          { x: Math.round(left), y: top, width: Math.round(width), height: BOX },
          isComputed(definition) ? '#f4f4f2' : '#fff',
        );
        print(shorten(definition.label, width), left + 8, top + 5, 13);
        const place = { x: Math.round(left) + 6, y: top + 24, width: Math.round(width) - 12, height: 30 };
        pages.at(-1)!.fields.push({ definition, place });
        left += width;
      }
      top += BOX;
    }
    top += GAP;
  }
  return pages;
}

/** A page as a picture. */
export function drawPage({ printed }: PaperPage): string {
  const { width, height } = PAGE;
  const tree = {
    '@xmlns': 'http://www.w3.org/2000/svg',
    '@width': width,
    '@height': height,
    '@viewBox': `0 0 ${width} ${height}`,
    '@font-family': 'Arial, Helvetica, sans-serif',
    '@fill': INK,
    ...printed,
    rect: [{ '@width': width, '@height': height, '@fill': '#fff' }, ...printed.rect],
  };
  return XMLWriter.print({ root: 'svg', tree }, false);
}

const widthOf = ({ width }: FieldDefinition) => width ?? 12;
const isComputed = ({ type }: FieldDefinition) => type.startsWith('fun');

/** Fields side by side until twelve twelfths are full. */
function rowsOf(fields: FieldDefinition[]): FieldDefinition[][] {
  const rows: FieldDefinition[][] = [];
  let free = 0;
  for (const field of fields) {
    if (widthOf(field) > free) {
      rows.push([]);
      free = 12;
    }
    rows.at(-1)!.push(field);
    free -= widthOf(field);
  }
  return rows;
}

/** A label that its box has room for. */
function shorten(label: string, width: number): string {
  const room = Math.floor(width / 6.6);
  return label.length > room ? `${label.slice(0, room - 1).trimEnd()}…` : label;
}
