import type { DBPersonCompany } from '#data/DBPersonCompany';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { deployment } from '#settings/deployment';
import { type XMLTree, XMLWriter } from '#util/XMLWriter';
import { fillForm, formOf } from './forms';

/** The position in which the forms ask for the purpose. */
const PURPOSE = 'P_10';
const TYPES = 'http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2022/09/13/eD/DefinicjeTypy/';

/** The official e-declaration of a computed return. Positions whose numbers are not certain are left out. */
export function writeDeclaration(dane: DaneKreatora): string {
  const { name, variant, symbol } = formOf(dane);
  const { podatnikDane, malzonekDane, CelZlozenia, Rok } = dane;
  const tree = {
    '@xmlns:tns': deployment.government.forms[symbol] ?? `urn:zelvo:${name}:${variant}`,
    '@xmlns:etd': TYPES,
    'tns:Naglowek': {
      'tns:KodFormularza': {
        '@kodSystemowy': symbol,
        '@kodPodatku': 'PIT',
        '@rodzajZobowiazania': 'Z',
        '@wersjaSchemy': '1-0E',
        '#text': name,
      },
      'tns:WariantFormularza': variant,
      'tns:CelZlozenia': { '@poz': PURPOSE, '#text': CelZlozenia },
      'tns:Rok': Rok,
      'tns:KodUrzedu': podatnikDane.KodUrzedu,
    },
    'tns:Podmiot1': writePerson(podatnikDane, 'Podatnik'),
    'tns:Podmiot2': dane.rozliczenieZMalzonkiem() ? writePerson(malzonekDane, 'Małżonek') : undefined,
    'tns:PozycjeSzczegolowe': writePositions(dane),
    'tns:Pouczenia': 1,
  };
  const text = XMLWriter.print({ root: 'tns:Deklaracja', tree });
  return text.replace('?>', ' encoding="UTF-8"?>');
}

/** What the application needs to send an e-declaration without a signature; the income of the year before is asked for. */
export function sendingSettings({ podatnikDane }: DaneKreatora): object {
  const { pierwszeImie, nazwisko, dataUrodzenia } = podatnikDane;
  const [kind, identifier] = identifierOf(podatnikDane);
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

/** The identifier under which a person pays taxes. */
export function identifierOf({ czyPESEL, NIP, PESEL }: DBPersonCompany): [kind: 'NIP' | 'PESEL', identifier: string] {
  const kind = (czyPESEL === IdentyfikatorPodatkowyTypes.NIP && NIP) || !PESEL ? 'NIP' : 'PESEL';
  return [kind, String((kind === 'NIP' ? NIP : PESEL) ?? '').replace(/\D/g, '')];
}

function writePerson(person: DBPersonCompany, role: string): XMLTree {
  const [kind, identifier] = identifierOf(person);
  return {
    '@rola': role,
    'etd:OsobaFizyczna': {
      [`etd:${kind}`]: identifier,
      'etd:ImiePierwsze': person.pierwszeImie,
      'etd:Nazwisko': person.nazwisko,
      'etd:DataUrodzenia': person.dataUrodzenia,
    },
    'etd:AdresZamieszkania': { '@rodzajAdresu': 'RAD', ...writeAddress(person) },
  };
}

function writeAddress(person: DBPersonCompany): XMLTree {
  const isPolish = (person.KodKraju || 'PL') === 'PL';
  const names = isPolish
    ? (['Wojewodztwo', 'Powiat', 'Gmina', 'Ulica', 'NrDomu', 'NrLokalu', 'Miejscowosc', 'KodPocztowy'] as const)
    : (['KodPocztowy', 'Miejscowosc', 'Ulica', 'NrDomu', 'NrLokalu'] as const);
  // Communes that share a name bear that of their district.
  const text = (value: unknown) => String(value).replace(/ \(pow\. .*\)$/, '');
  const parts = names.flatMap((name) => (person[name] ? [[`etd:${name}`, text(person[name])]] : []));
  return {
    [isPolish ? 'etd:AdresPol' : 'etd:AdresZagr']: { 'etd:KodKraju': person.KodKraju || 'PL', ...Object.fromEntries(parts) },
  };
}

function writePositions(dane: DaneKreatora): XMLTree {
  const lines = fillForm(dane).flatMap((section) => section.lines);
  const positions = lines.flatMap(({ position, amount, whole }): [number, string][] =>
    position ? [[position, amount.toFixed(whole ? 0 : 2)]] : [],
  );
  positions.sort(([a], [b]) => a - b);
  return Object.fromEntries(positions.map(([position, amount]) => [`tns:P_${position}`, amount]));
}
