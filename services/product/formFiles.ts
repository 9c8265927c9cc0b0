import { Hono } from 'hono';
import { DBProfile } from '#data/DBProfile';
import { DBForm } from '#model/DBForm';
import { printFormFile } from '#model/formFile';
import { ImportData } from '#model/ImportData';
import { T } from '#texts/T';
import { readForms } from './readForm';
import { parseRecord, readEncoded, readFields } from './readRequest';
import { refuse } from './readReturn';

/** Copied for each answer: the server adds its own to what it is given. */
const XML = { 'Content-Type': 'application/xml; charset=utf-8' };

/** Writes form files of the drive's records, and takes files that a person imports. */
export function formFiles(): Hono {
  return new Hono()
    .post('/print/xml', async (c) => {
      const { file = '', inputType } = await readFields(c);
      return c.body(inputType === 'drive' ? writeFormFile(file) : checkFormFile(readEncoded(file)), 200, { ...XML });
    })
    .post('/import/xml', async (c) => {
      const { file } = await readFields(c);
      return c.body(checkFormFile(readEncoded(file)), 200, { ...XML });
    });
}

/** A form file needs no conversion. */
function checkFormFile(text: string): string {
  readForms(text);
  return text;
}

function writeFormFile(json: string): string {
  const form = new DBForm();
  try {
    form.deserialize(parseRecord(json));
  } catch {
    throw refuse('Formularz nie jest poprawnym JSON');
  }
  const profile = Object.assign(new DBProfile(), { title: T.profileDefaultName, FormsList: [form] });
  return printFormFile(Object.assign(new ImportData(), { Profiles: [profile] }).serializeToXML());
}
