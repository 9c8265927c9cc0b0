/** Kinds of person and company records. */
export class DBPersonCompanyTypes {
  static readonly TYP_OSOBA = 2;
  static readonly TYP_FIRMA = 1;
  static readonly TYP_OSOBA_FIRMA = 0;
  static readonly TYP_URZAD_INSTYTUCJA = 3;

  /** The choices of the field "czyFirma". */
  static getDataProvider(): { id: number; title: string }[] {
    return [
      { id: DBPersonCompanyTypes.TYP_OSOBA, title: 'Osoba' },
      { id: DBPersonCompanyTypes.TYP_FIRMA, title: 'Firma' },
      { id: DBPersonCompanyTypes.TYP_OSOBA_FIRMA, title: 'Osoba/firma' },
      { id: DBPersonCompanyTypes.TYP_URZAD_INSTYTUCJA, title: 'Urząd/instytucja' },
    ];
  }
}
