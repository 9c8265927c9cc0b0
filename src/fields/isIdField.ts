const IDENTITY = [
  'NIP',
  'nazwisko',
  'pierwszeImie',
  'drugieImie',
  'nazwa',
  'nazwaPelna',
  'nazwisko1',
  'nazwisko2',
  'REGON',
  'PESEL',
  'KRS',
  'nrIdPodatnikaZagr',
  'RodzajPodatnika',
  'czyPESEL',
  'dataUrodzenia',
];

/** Whether the name of a field's data is one that identifies a taxpayer: what lists need to know without all the other names. */
export function isIdField(name: string): boolean {
  return IDENTITY.includes(name);
}
