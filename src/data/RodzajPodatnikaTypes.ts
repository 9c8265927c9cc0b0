/** Kinds of taxpayers. */
export class RodzajPodatnikaTypes {
  static readonly OSOBA_FIZYCZNA = 2;
  static readonly FIRMA_NIEFIZYCZNA = 1;
  static readonly JEDNOSTKA_ORGANIZACYJNA = 3;

  /** The choices of the field "RodzajPodatnika". */
  static getDataProvider(withUnits = true): { id: number; title: string }[] {
    // The list doesn't follow the order of the ids: 2 comes first, then 1, and 3 is added at the
    // end only with `withUnits`, which is on unless the caller passes false.
    const choices = [
      { id: RodzajPodatnikaTypes.OSOBA_FIZYCZNA, title: 'Osoba fizyczna' },
      { id: RodzajPodatnikaTypes.FIRMA_NIEFIZYCZNA, title: 'Podatnik niebędący osobą fizyczną' },
    ];
    return withUnits
      ? [...choices, { id: RodzajPodatnikaTypes.JEDNOSTKA_ORGANIZACYJNA, title: 'Jednostka organizacyjna' }]
      : choices;
  }
}
