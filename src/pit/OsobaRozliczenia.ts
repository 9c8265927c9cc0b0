/** One of the two persons of a return. */
export type Osoba = 'podatnik' | 'malzonek';

/** The persons of a return: the taxpayer and the spouse. */
export class OsobaRozliczenia {
  static readonly podatnik = 'podatnik';
  static readonly malzonek = 'malzonek';
}
