import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { XMLUtil } from '#util/XMLUtil';
import type { XMLTree } from '#util/XMLWriter';
import { computeReturn } from '../tax/computeReturn';
import { fillForm, formOf } from './forms';
import { readReturn } from './readReturn';

/** Computes returns: the wizard sends its data and gets a form file with the computed return and its form. */
export function computation(): Hono {
  return new Hono().post('/generate', async (c) => {
    const { xml } = await c.req.parseBody().catch(() => ({ xml: undefined }));
    if (typeof xml !== 'string') throw new HTTPException(400, { message: 'Brak zeznania w polu „xml”' });
    const dane = readReturn(xml);
    try {
      computeReturn(dane);
    } catch (error) {
      if (error instanceof RangeError) throw new HTTPException(400, { message: error.message });
      throw error;
    }
    return c.body(writeFormFile(dane), 200, { 'Content-Type': 'application/xml; charset=utf-8' });
  });
}

function writeFormFile(dane: DaneKreatora): string {
  const { name } = formOf(dane);
  const { pierwszeImie, nazwisko } = dane.podatnikDane;
  const form = {
    '@type': 'com.kavel.data.DBForm',
    title: [name, pierwszeImie, nazwisko].filter(Boolean).join(' '),
    extraData: writeReturn(dane),
    forms: listOf(writeForm(dane)),
  };
  const profile = { '@type': 'com.kavel.data.DBProfile', FormsList: listOf(form) };
  const file = { '@type': 'com.kavel.importer.ImportData', Profiles: listOf(profile) };
  return XMLUtil.printXMLSimple({ root: 'data', tree: file });
}

const listOf = (item: XMLTree): XMLTree => ({ '@type': 'Array', item });

/** The return as the application takes it over: ticks that it declares as numbers are numbers, and nothing stands for no result. */
function writeReturn(dane: DaneKreatora): XMLTree {
  const members: Record<string, any> = dane;
  for (const [name, type] of Object.entries(dane._deserializeTypes)) {
    if (type === 'int' && typeof members[name] === 'boolean') members[name] = Number(members[name]);
  }
  if (!dane.twojEpitResult) delete members.twojEpitResult;
  return dane.serializeToXML();
}

/** The form with its values, each named by its position. */
function writeForm(dane: DaneKreatora): XMLTree {
  const { id, name } = formOf(dane);
  const lines = fillForm(dane).flatMap((section) => section.lines);
  const values = lines.flatMap(({ position, amount }) =>
    position ? [[`p_${position}`, { '@type': 'Number', '#text': amount }]] : [],
  );
  return { '@type': 'com.kavel.data.FormFields', typ: id, nazwa: name, ...Object.fromEntries(values) };
}
