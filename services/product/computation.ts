import { Hono } from 'hono';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { RecordTree } from '#util/RecordTree';
import type { XMLTree } from '#util/XMLWriter';
import { fillForm, formOf } from './forms';
import { readFields } from './readRequest';
import { compute, readReturn, refuse } from './readReturn';

/** Computes returns: the wizard sends its data and gets a form file with the computed return and its form. */
export function computation(): Hono {
  return new Hono().post('/generate', async (c) => {
    const { xml } = await readFields(c);
    if (xml === undefined) throw refuse('Brak zeznania w polu „xml”');
    const dane = readReturn(xml);
    compute(dane);
    return c.body(RecordTree.printXMLSimple({ root: 'data', tree: answerOf(dane) }), 200, {
      'Content-Type': 'application/xml; charset=utf-8',
    });
  });
}

/** The computed return with its form, as a form file holds them. */
export function answerOf(dane: DaneKreatora): XMLTree {
  const { name } = formOf(dane);
  const { pierwszeImie, nazwisko } = dane.podatnikDane;
  const form = {
    '@type': 'com.kavel.data.DBForm',
    title: [name, dane.isCorrection() && 'korekta', pierwszeImie, nazwisko].filter(Boolean).join(' '),
    extraData: writeReturn(dane),
    forms: listOf(writeForm(dane)),
  };
  const profile = { '@type': 'com.kavel.data.DBProfile', FormsList: listOf(form) };
  return { '@type': 'com.kavel.importer.ImportData', Profiles: listOf(profile) };
}

const listOf = (item: XMLTree): XMLTree => ({ '@type': 'Array', item });

/** The return as the application takes it over: ticks that it declares as numbers are numbers, and nothing stands for no result. */
function writeReturn(dane: DaneKreatora): XMLTree {
  const members: Record<string, any> = dane;
  for (const [name, type] of Object.entries(dane._deserializeTypes)) {
    if (type === 'int' && typeof members[name] === 'boolean') members[name] = Number(members[name]);
  }
  if (!dane.twojEpitResult) delete members.twojEpitResult;
  // An empty list is not written at all, and what an answer does not name stays as it was.
  if (!dane.obliczenie?.length) dane.obliczenie = undefined;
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
