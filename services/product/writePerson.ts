import type { DBPersonCompany } from '#data/DBPersonCompany';
import { IdentyfikatorPodatkowyTypes } from '#data/IdentyfikatorPodatkowyTypes';
import type { XMLTree } from '#util/XMLWriter';

/** The identifier under which a person pays taxes. */
export function identifierOf({ czyPESEL, NIP, PESEL }: DBPersonCompany): [kind: 'NIP' | 'PESEL', identifier: string] {
  const kind = (czyPESEL === IdentyfikatorPodatkowyTypes.NIP && NIP) || !PESEL ? 'NIP' : 'PESEL';
  return [kind, String((kind === 'NIP' ? NIP : PESEL) ?? '').replace(/\D/g, '')];
}

/** A natural person as declarations name one. */
export function writePerson(person: DBPersonCompany): XMLTree {
  const [kind, identifier] = identifierOf(person);
  return {
    'etd:OsobaFizyczna': {
      [`etd:${kind}`]: identifier,
      'etd:ImiePierwsze': person.pierwszeImie,
      'etd:Nazwisko': person.nazwisko,
      'etd:DataUrodzenia': person.dataUrodzenia,
    },
  };
}

export function writeAddress(person: DBPersonCompany): XMLTree {
  const isPolish = (person.KodKraju || 'PL') === 'PL';
  const names = isPolish
    ? (['Wojewodztwo', 'Powiat', 'Gmina', 'Ulica', 'NrDomu', 'NrLokalu', 'Miejscowosc', 'KodPocztowy'] as const)
    : (['KodPocztowy', 'Miejscowosc', 'Ulica', 'NrDomu', 'NrLokalu'] as const);
  // Communes that share a name bear that of their district.
  const text = (value: unknown) => String(value).replace(/ \(pow\. .*\)$/, '');
  const parts = names.flatMap((name) => (person[name] ? [[`etd:${name}`, text(person[name])]] : []));
  return {
    '@rodzajAdresu': 'RAD',
    [isPolish ? 'etd:AdresPol' : 'etd:AdresZagr']: { 'etd:KodKraju': person.KodKraju || 'PL', ...Object.fromEntries(parts) },
  };
}
