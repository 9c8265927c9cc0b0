import type { DBPersonCompany } from '#data/DBPersonCompany';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';

/** The identifier under which a person pays taxes. */
export function identifierOf({ czyPESEL, NIP, PESEL }: DBPersonCompany): [kind: 'NIP' | 'PESEL', identifier: string] {
  const kind = (czyPESEL === IdentyfikatorPodatkowyTypes.NIP && NIP) || !PESEL ? 'NIP' : 'PESEL';
  return [kind, String((kind === 'NIP' ? NIP : PESEL) ?? '').replace(/\D/g, '')];
}

/** A natural person as declarations name one. */
export function writePerson(person: DBPersonCompany) {
  const [kind, identifier] = identifierOf(person);
  return {
    [kind]: identifier,
    ImiePierwsze: person.pierwszeImie,
    Nazwisko: person.nazwisko,
    DataUrodzenia: person.dataUrodzenia,
  };
}

const PARTS = ['Wojewodztwo', 'Powiat', 'Gmina', 'Ulica', 'NrDomu', 'NrLokalu', 'Miejscowosc', 'KodPocztowy'] as const;

/** Communes that share a name bear that of their district in lists, and in no declaration. */
export function nameOfPlace(text: string): string {
  return text.replace(/ \(pow\. .*\)$/, '');
}

/** Where a person lives or a company has its seat. */
export function writeAddress(person: Pick<DBPersonCompany, 'KodKraju' | (typeof PARTS)[number]>) {
  const KodKraju = person.KodKraju || 'PL';
  const parts = PARTS.map((name) => [name, nameOfPlace(String(person[name] ?? ''))]);
  return { [KodKraju === 'PL' ? 'AdresPol' : 'AdresZagr']: { KodKraju, ...Object.fromEntries(parts) } };
}
