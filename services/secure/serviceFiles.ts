import { Hono } from 'hono';
import { Version } from '#settings/Version';
import type { ServiceOptions } from '../options';
import { catalogue, trialEntry } from './catalogue';

/**
 * What the import of the prepared return works with: an engine version of 0 keeps that way closed. Nothing on this machine
 * answers for the tax administration's portal.
 */
const VERSION_FILE = '<version tep_win="0" tep_srv="0" tep_kwota="0" tep_poprzkwota="0" pfroff=""/>';

/** The files that the application reads when it starts. */
export function serviceFiles({ testing }: ServiceOptions): Hono {
  const defDruki = testing ? [...catalogue, trialEntry] : catalogue;
  return new Hono()
    .get('/wersja.xml', (c) => c.body(VERSION_FILE, 200, { 'Content-Type': 'application/xml; charset=utf-8' }))
    .get('/def_forms_online.json', (c) => c.json({ version: String(Version.currentDrukiVersion), defDruki }));
}
