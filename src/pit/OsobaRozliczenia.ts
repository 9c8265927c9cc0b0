/** One of the two persons of a return. */
export type Osoba = 'podatnik' | 'malzonek';

/** Both, the taxpayer first. */
export const PERSONS = ['podatnik', 'malzonek'] as const satisfies readonly Osoba[];

export function otherPerson(person: Osoba): Osoba {
  return person === 'podatnik' ? 'malzonek' : 'podatnik';
}

/** The person as texts name him, in the genitive. */
export function genitiveOf(person: Osoba): string {
  return person === 'podatnik' ? 'podatnika' : 'małżonka';
}

/** The persons of a return: the taxpayer and the spouse. */
export class OsobaRozliczenia {
  static readonly podatnik = 'podatnik';
  static readonly malzonek = 'malzonek';
}
