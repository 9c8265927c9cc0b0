import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { Version } from '#settings/Version';
import type { ServiceOptions } from '../options';
import { catalogue, unpublished } from './catalogue';

/** The engine versions from which on the prepared return is imported: by the assistant, by the server, last year's income. */
const VERSION_FILE = '<version tep_win="1" tep_srv="1" tep_kwota="0" tep_poprzkwota="1" pfroff=""/>';

/** The files that the application reads when it starts. */
export function serviceFiles({ testing }: ServiceOptions): Hono {
  return new Hono()
    .use(compress())
    .get('/wersja.xml', (c) => c.body(VERSION_FILE, 200, { 'Content-Type': 'application/xml; charset=utf-8' }))
    .get('/def_forms_online.json', (c) => c.json(listForms(testing)));
}

/** The catalogue as its authors see it. */
export function unpublishedForms(): Hono {
  return new Hono().get('/', (c) => c.json(listForms(true)));
}

function listForms(withUnpublished: boolean) {
  return { version: String(Version.currentDrukiVersion), defDruki: [...catalogue, ...(withUnpublished ? unpublished : [])] };
}
