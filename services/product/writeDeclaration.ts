import type { DBPersonCompany } from '#data/DBPersonCompany';
import { type XMLTree, XMLWriter } from '#util/XMLWriter';
import { identifierOf } from './writePerson';

const TYPES = 'http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2022/09/13/eD/DefinicjeTypy/';

/** What one form makes of the structure that all official declarations share. */
export interface Declaration {
  /** "PIT-37 (30)". */
  symbol: string;
  /** The namespace of its schema and the version, where they are other ones than the symbol tells. */
  schema?: [namespace: string, version: string];
  /** The name of the whole document; most are a "Deklaracja". */
  root?: string;
  /** What the form's code tells of the tax, as attributes. */
  tax?: XMLTree;
  /** Purpose and time. */
  header: XMLTree;
  office: string | null | undefined;
  /** Who declares, and whose data authorise the declaration. */
  taxpayer: DBPersonCompany;
  content: XMLTree;
  attachments?: XMLTree;
}

/**
 * Namespaces of the official forms by symbol. The e-declaration of a form that has none passes only the gateway of this
 * machine.
 */
const NAMESPACES: Record<string, string> = {
  'PCC-3 (6)': 'http://crd.gov.pl/wzor/2023/12/13/13064/',
  'ZAP-3 (6)': 'http://crd.gov.pl/wzor/2021/08/27/10848/',
};

/** An official declaration as XML. */
export function writeDeclaration({
  symbol,
  schema: [namespace, version] = [NAMESPACES[symbol], '1-0E'],
  root = 'Deklaracja',
  tax,
  header,
  office,
  content,
  attachments,
}: Declaration): string {
  const [, name, variant] = /^(.*) \((\d+)\)$/.exec(symbol)!;
  const tree = {
    '@xmlns:tns': namespace ?? `urn:zelvo:${name}:${variant}`,
    '@xmlns:etd': TYPES,
    'tns:Naglowek': {
      'tns:KodFormularza': { '@kodSystemowy': symbol, ...tax, '@wersjaSchemy': version, '#text': name },
      'tns:WariantFormularza': variant,
      ...header,
      'tns:KodUrzedu': office,
    },
    ...content,
    'tns:Pouczenia': 1,
    'tns:Zalaczniki': attachments,
  };
  const text = XMLWriter.print({ root: `tns:${root}`, tree });
  return text.replace('?>', ' encoding="UTF-8"?>');
}

/** What the application needs to send a declaration without a signature; the income of the year before is asked for. */
export function sendingSettings({ taxpayer }: Declaration): object {
  const { pierwszeImie, nazwisko, dataUrodzenia } = taxpayer;
  const [kind, identifier] = identifierOf(taxpayer);
  const identity = { pierwszeImie, nazwisko, dataUrodzenia };
  return {
    ...identity,
    PESEL: '',
    NIP: '',
    [kind]: identifier,
    kwotaPoprzedniRok: null,
    daneAutoryzacyjneOK: Boolean(identifier) && Object.values(identity).every(Boolean),
  };
}
