/** Kinds of tax identifiers. */
export class IdentyfikatorPodatkowyTypes {
  static readonly NIP = 1;
  static readonly PESEL = 2;
  static readonly BRAK = 3;

  /** The choices of the field "czyPESEL". */
  static getDataProvider(withNone = true): { id: number; title: string }[] {
    const choices = [
      { id: IdentyfikatorPodatkowyTypes.NIP, title: 'NIP' },
      { id: IdentyfikatorPodatkowyTypes.PESEL, title: 'PESEL' },
    ];
    return withNone ? [...choices, { id: IdentyfikatorPodatkowyTypes.BRAK, title: 'BRAK' }] : choices;
  }
}
