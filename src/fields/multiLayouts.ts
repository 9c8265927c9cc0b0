/** A part of a field that has several, or one option of the choice between them. */
export interface FieldPart {
  /** The number at the end of the part's id; for an option the value that it stands for. */
  nr: number | string;
  /**
   * Names the kind of input, in the same vocabulary that registerFields uses to pick a component:
   * "kod" is there a PostCodeInputField, "data" a DateInputField, "t" a plain TextInputField. The
   * types in the table below all occur among the names registered there, so a new type here needs
   * a registration too.
   */
  type: string;
  /** The data that the part holds; options have none of their own. */
  field?: string;
  /** A label with "hidden" in it marks a part that nobody sees. */
  label: string;
  /** The option that the part is there for. */
  groupIndex?: number;
  /** What stands around the part in the joined text. */
  prefix?: string;
  /**
   * Follows the part, as prefix precedes it: in multi_adres_kod_poczta the code 00-517 with its
   * postfix of one space and the post office Warszawa give "00-517 Warszawa". Some parts state an
   * empty postfix and others leave it out. The two differ for a reader of the table, since the
   * first is an empty string and the second is undefined, so don't remove the empty ones as if
   * they were noise.
   */
  postfix?: string;
  /** The place in the joined text where it is not that in the list. */
  multiFormatOrder?: number;
  /**
   * Set where a part may stay empty although the whole field is required. In
   * multi_regon_pesel_lub_data_urodzenia both the PESEL and the date of birth carry it, because a
   * person gives the date when there is no PESEL, and requiring either of them would block the
   * other way. The check box of NIP_LUB_PUSTE has it as well, since leaving it unticked is an
   * answer too.
   */
  neverRequire?: boolean;
  /** The option chosen at first. */
  default_value?: string;
  /** Stands between the field's id and the option's number, in place of the usual id. */
  customRadioId?: string;
}

/**
 * The optional properties that the two helpers below take as their last argument. The four left
 * out are those that the helpers fill from their own arguments. As the details are spread last, a
 * label or nr among them would silently win over the argument, and the type keeps such a literal
 * from compiling.
 */
type Details = Omit<FieldPart, 'nr' | 'type' | 'field' | 'label'>;

/**
 * Builds one entry from its positional arguments and lays the details over it; details not given
 * stay undefined, and no defaults are added. The nr is neither the index in the list nor unique
 * there. In multi_pesel_data, for instance, the option for PESEL has the number 1 and so has the
 * part for the date of birth. Since nr ends the part's id, renumbering a part changes that id,
 * whereas moving it in the list changes the order of filling in.
 */
const part = (nr: number | string, type: string, field: string, label: string, details?: Details): FieldPart => ({
  nr,
  type,
  field,
  label,
  ...details,
});
/**
 * Builds a choice that stores nothing under a name of its own, so the entry has no field. Its nr
 * is what the groupIndex of other parts refers to, not their nr. In multi_regon_nip_lub_pesel,
 * option 1 is NIP and belongs to the part with groupIndex 1, which has the nr 2; the part with the
 * nr 1 is the PESEL, shown for option 2. When an option is renumbered, the groupIndex of its parts
 * has to follow.
 */
const option = (nr: number, label: string, details?: Details): FieldPart => ({ nr, type: 'radio', label, ...details });

/**
 * The choice between a company (1) and a natural person (2) that opens many of the layouts. Unlike
 * the entries made by option, these two name a field, RodzajPodatnika, which both share, so the
 * choice is kept as data. Both carry the default "2", a string, while nr is a number: the two need
 * converting before a strict comparison. The entries are created once for the module and spread by
 * reference into the layouts, so changing a property of one would show in all of these layouts and
 * in the results of later calls.
 */
const TAXPAYER_KIND = [
  part(1, 'rpodatnika', 'RodzajPodatnika', 'Podatnik niebędący osobą fizyczną', { default_value: '2' }),
  part(2, 'rpodatnika', 'RodzajPodatnika', 'Osoba fizyczna', { default_value: '2' }),
];

/** The parts of fields by the field name of the whole, in the order in which they are filled in. */
export function multiLayouts(): Record<string, readonly FieldPart[]> {
  // List order is the order of filling in, and multiFormatOrder moves a part in the joined text.
  // In multi_adres the postal code and the post office stand at the indexes 1 and 2 but have the
  // orders 10 and 20. The town, street, house and flat keep their indexes 3 to 6, so they come
  // first in the text and the code and post office last. Such an order must therefore stay above
  // the highest index of its list. The same layout names the field Poczta twice, under the numbers
  // 6 and 5, so a field name doesn't identify a part, but its number does.
  const layouts: Record<string, readonly FieldPart[]> = {
    NIPPESEL: [
      part('', 'radio', 'czyPESEL', 'NIP lub PESEL', { customRadioId: '_subfield_' }),
      part(2, 'pesel', 'PESEL', 'PESEL', { groupIndex: 2 }),
      part(3, 'nip', 'NIP', 'NIP', { groupIndex: 1 }),
    ],
    multi_pesel_data: [
      option(1, 'PESEL'),
      option(2, 'data urodzenia'),
      part(2, 'pesel', 'PESEL', 'PESEL', { groupIndex: 1 }),
      part(1, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2 }),
    ],
    NIP_LUB_PUSTE: [
      part(1, 'cbx', 'ubezpPrzedPierwWrzesnia2011', 'Zgłoszony do ubezpieczeń przed 1 września 2011 r.', { neverRequire: true }),
      part(2, 'nip', 'NIP', 'NIP'),
    ],
    multi_urzad_miasta_lub_starostwo: [
      option(1, 'Urząd miasta'),
      option(2, 'Starostwo Powiatowe'),
      part(1, 'ugminy', 'UrzadGminy', 'Urząd Miasta', { groupIndex: 1 }),
      part(2, 'starostwo_pow', 'StarostwoPow', 'Starostwo Powiatowe', { groupIndex: 2 }),
    ],
    multi_kod_miejsc_ulica_nr_domu_mieszkania: [
      part(0, 'kod', 'KodPocztowy', 'kod pocztowy', { postfix: ' ' }),
      part(1, 'miejsc', 'Miejscowosc', 'miejscowość', { postfix: ', ' }),
      part(2, 'ulica', 'Ulica', 'ulica', { prefix: 'ul. ' }),
      part(3, 't', 'NrDomu', 'numer domu'),
      part(4, 't', 'NrLokalu', 'numer lokalu', { prefix: '/' }),
    ],
    multi_nr_domu_nr_lokalu: [part(1, 't', 'NrDomu', 'numer domu'), part(2, 't', 'NrLokalu', 'numer lokalu', { prefix: '/' })],
    multi_dokos_paszport: [
      option(1, 'numer dowodu osobistego', { default_value: '1' }),
      option(2, 'numer paszportu', { default_value: '1' }),
      part(1, 'nrdokos', 'DONumer', 'numer dowodu osobistego', { groupIndex: 1 }),
      part(0, 'nrpaszport', 'PaszportNumer', 'numer paszportu', { groupIndex: 2 }),
    ],
    multi_nazwisko_imie_data: [
      part(1, 'nazwa', 'nazwisko', 'nazwisko', { postfix: ' ' }),
      part(0, 'imie', 'pierwszeImie', 'pierwsze imię', { postfix: ' ' }),
      part(2, 'data', 'dataUrodzenia', 'data urodzenia'),
    ],
    multi_nazwisko_imie: [
      part(1, 'nazwa', 'nazwisko', 'nazwisko', { postfix: ' ' }),
      part(0, 'imie', 'pierwszeImie', 'pierwsze imię'),
    ],
    multi_imie_nazwisko: [
      part(0, 'imie', 'pierwszeImie', 'pierwsze imię', { postfix: ' ' }),
      part(1, 'nazwa', 'nazwisko', 'nazwisko'),
    ],
    multi_nazwisko_imie_przedst: [
      part(1, 'nazwa', 'nazwiskoPrzedst', 'nazwisko', { postfix: ' ' }),
      part(0, 'imie', 'pierwszeImiePrzedst', 'pierwsze imię'),
    ],
    multi_adres_miejsc_ulica: [
      part(4, 'poczta', 'Poczta', 'HIDDEN_FIELD_POCZTA'),
      part(0, 'miejsc', 'Miejscowosc', 'miejscowość', { postfix: ', ' }),
      part(1, 'ulica', 'Ulica', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomu', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokalu', 'numer lokalu', { prefix: '/' }),
    ],
    multi_adres_kod_poczta: [
      part(0, 'kod', 'KodPocztowy', 'kod pocztowy', { postfix: ' ' }),
      part(1, 'poczta', 'Poczta', 'poczta'),
    ],
    multi_adres: [
      part(6, 'poczta', 'Poczta', 'HIDDEN_FIELD_POCZTA'),
      part(4, 'kod', 'KodPocztowy', 'kod pocztowy', { postfix: ' ', multiFormatOrder: 10 }),
      part(5, 'poczta', 'Poczta', 'poczta', { postfix: '', multiFormatOrder: 20 }),
      part(0, 'miejsc', 'Miejscowosc', 'miejscowość'),
      part(1, 'ulica', 'Ulica', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomu', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokalu', 'numer lokalu', { prefix: '/', postfix: ', ' }),
    ],
    multi_adres_ulica: [
      part(3, 'kod', 'KodPocztowy', 'kod pocztowy', { postfix: ' ', multiFormatOrder: 10 }),
      part(4, 'poczta', 'Poczta', 'poczta', { postfix: '', multiFormatOrder: 20 }),
      part(0, 'ulica', 'Ulica', 'ulica', { prefix: 'ul. ' }),
      part(1, 't', 'NrDomu', 'numer domu', { postfix: '' }),
      part(2, 't', 'NrLokalu', 'numer lokalu', { prefix: '/', postfix: ', ' }),
    ],
    multi_adres_kor_miejsc_ulica: [
      part(4, 'poczta', 'PocztaKor', 'HIDDEN_FIELD_POCZTA'),
      part(0, 'miejsc', 'MiejscowoscKor', 'miejscowość', { postfix: ', ' }),
      part(1, 'ulica', 'UlicaKor', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomuKor', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokaluKor', 'numer lokalu', { prefix: '/' }),
    ],
    multi_adres_kor_kod_poczta: [
      part(0, 'kod', 'KodPocztowyKor', 'kod pocztowy', { postfix: ' ' }),
      part(1, 'poczta', 'PocztaKor', 'poczta'),
    ],
    multi_adreskor_: [
      part(6, 'poczta', 'PocztaKor', 'HIDDEN_FIELD_POCZTA'),
      part(4, 'kod', 'KodPocztowyKor', 'kod pocztowy', { postfix: ' ', multiFormatOrder: 10 }),
      part(5, 'poczta', 'PocztaKor', 'poczta', { postfix: '', multiFormatOrder: 20 }),
      part(0, 'miejsc', 'MiejscowoscKor', 'miejscowość', { postfix: ', ' }),
      part(1, 'ulica', 'UlicaKor', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomuKor', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokaluKor', 'numer lokalu', { prefix: '/', postfix: ', ' }),
    ],
    multi_adresmeld: [
      part(4, 'kod', 'KodPocztowyZameldowanie', 'kod pocztowy', { postfix: ' ', multiFormatOrder: 10 }),
      part(5, 'poczta', 'PocztaZameldowanie', 'poczta', { postfix: '', multiFormatOrder: 20 }),
      part(0, 'miejsc', 'MiejscowoscZameldowanie', 'miejscowość'),
      part(1, 'ulica', 'UlicaZameldowanie', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomuZameldowanie', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokaluZameldowanie', 'numer lokalu', { prefix: '/', postfix: ', ' }),
    ],
    multi_adresmeld_miejsc_ulica: [
      part(0, 'miejsc', 'MiejscowoscZameldowanie', 'miejscowość'),
      part(1, 'ulica', 'UlicaZameldowanie', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomuZameldowanie', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokaluZameldowanie', 'numer lokalu', { prefix: '/' }),
    ],
    multi_adresmeld_kod_poczta: [
      part(0, 'kod', 'KodPocztowyZameldowanie', 'kod pocztowy', { postfix: ' ' }),
      part(1, 'poczta', 'PocztaZameldowanie', 'poczta'),
    ],
    multi_imie_drugie_imie: [
      part(0, 'imie', 'pierwszeImie', 'pierwsze imię', { postfix: ', ' }),
      part(1, 'imie', 'drugieImie', 'drugie imię'),
    ],
    multi_nip_id_podatnika_zagr: [part(0, 'nip', 'NIP', 'NIP'), part(1, 't', 'nrIdPodatnikaZagr', 'numer ID podatnika zagr.')],
    multi_adres_dzial: [
      part(4, 'kod', 'KodPocztowy', 'kod pocztowy', { postfix: ' ', multiFormatOrder: 10 }),
      part(5, 'poczta', 'Poczta', 'poczta', { postfix: '', multiFormatOrder: 20 }),
      part(0, 'miejsc', 'Miejscowosc', 'miejscowość', { postfix: ', ' }),
      part(1, 'ulica', 'Ulica', 'ulica', { prefix: 'ul. ' }),
      part(2, 't', 'NrDomu', 'numer domu', { postfix: '' }),
      part(3, 't', 'NrLokalu', 'numer lokalu', { prefix: '/', postfix: ', ' }),
    ],
    multi_tel_email: [part(0, 'tel', 'Telefon', 'telefon', { postfix: ' / ' }), part(1, 'mail', 'Mail', 'adres e-mail')],
    multi_nip_regon: [part(0, 'nip', 'NIP', 'NIP'), part(1, 'regon', 'REGON', 'REGON')],
    'multi_telefon_faks_e-mail': [
      part(0, 'tel', 'Telefon', 'telefon'),
      part(1, 'tel', 'Faks', 'faks'),
      part(2, 'mail', 'Mail', 'adres e-mail'),
    ],
    multi_telefon_faks: [part(0, 'tel', 'Telefon', 'telefon'), part(1, 'tel', 'Faks', 'faks')],
    multi_nazwa_regon: [part(0, 'nazwa', 'nazwaPelna', 'nazwa pełna', { postfix: ', ' }), part(1, 'regon', 'REGON', 'REGON')],
    multi_nazwa_regon_lub_puste: [
      ...TAXPAYER_KIND,
      part(0, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1, postfix: ', ' }),
      part(1, 'regon', 'REGON', 'REGON', { groupIndex: 1 }),
    ],
    multi_regon_lub_puste: [...TAXPAYER_KIND, part(1, 'regon', 'REGON', 'REGON', { groupIndex: 1 })],
    multi_pesel_krs: [
      ...TAXPAYER_KIND,
      part(1, 'krs', 'KRS', 'KRS', { groupIndex: 1 }),
      part(2, 'pesel', 'PESEL', 'PESEL', { groupIndex: 2 }),
    ],
    multi_regon_pesel: [
      ...TAXPAYER_KIND,
      part(2, 'regon', 'REGON', 'REGON', { groupIndex: 1 }),
      part(1, 'pesel', 'PESEL', 'PESEL', { groupIndex: 2 }),
    ],
    multi_regon_nip_lub_pesel: [
      option(1, 'NIP'),
      option(2, 'PESEL'),
      option(3, 'REGON'),
      part(1, 'pesel', 'PESEL', 'PESEL', { groupIndex: 2 }),
      part(2, 'nip', 'NIP', 'NIP', { groupIndex: 1 }),
      part(3, 'regon', 'REGON', 'REGON', { groupIndex: 3 }),
    ],
    multi_regon_pesel_lub_data_urodzenia: [
      ...TAXPAYER_KIND,
      part(0, 'regon', 'REGON', 'REGON', { groupIndex: 1 }),
      part(1, 'pesel', 'PESEL_BEZ_PRZELICZENIA', 'PESEL', { groupIndex: 2, postfix: ', ', neverRequire: true }),
      part(2, 'data', 'dataUrodzenia', 'data urodzenia (jeśli nie ma PESEL)', {
        groupIndex: 2,
        postfix: ' ',
        neverRequire: true,
      }),
    ],
    multi_nazwa_pelna_nazwisko_pierwszy: [
      ...TAXPAYER_KIND,
      part(3, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko1', 'pierwszy człon nazwiska', { groupIndex: 2 }),
    ],
    multi_nazwisko_imie_data_lub_puste: [
      ...TAXPAYER_KIND,
      part(1, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(0, 'imie', 'pierwszeImie', 'pierwsze imię', { groupIndex: 2, postfix: ', ' }),
      part(2, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2 }),
    ],
    multi_nazwa_vat7: [
      ...TAXPAYER_KIND,
      part(5, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1, postfix: ', ' }),
      part(6, 'regon', 'REGON', 'REGON', { groupIndex: 1 }),
      part(1, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(2, 'imie', 'pierwszeImie', 'pierwsze imię', { groupIndex: 2, postfix: ', ' }),
      part(3, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2, postfix: ', ' }),
      part(4, 'pesel', 'PESEL', 'PESEL', { groupIndex: 2 }),
    ],
    multi_nazwa_ift: [
      ...TAXPAYER_KIND,
      part(4, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1, postfix: ', ' }),
      part(5, 'regon', 'REGON', 'REGON', { groupIndex: 1 }),
      part(1, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(2, 'imie', 'pierwszeImie', 'pierwsze imię', { groupIndex: 2, postfix: ', ' }),
      part(3, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2 }),
    ],
    multi_nazwisko_nazwa_pelna: [
      ...TAXPAYER_KIND,
      part(2, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1 }),
      part(1, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2 }),
    ],
    multi_imie_nazwa_skrocona: [
      ...TAXPAYER_KIND,
      part(2, 'nazwa', 'nazwa', 'nazwa skrócona', { groupIndex: 1 }),
      part(1, 'imie', 'pierwszeImie', 'pierwsze imię', { groupIndex: 2 }),
    ],
    multi_nazwa_skrocona_imie_drugie_imie: [
      ...TAXPAYER_KIND,
      part(1, 'imie', 'pierwszeImie', 'pierwsze imię', { groupIndex: 2, postfix: ', ' }),
      part(2, 'imie', 'drugieImie', 'drugie imię', { groupIndex: 2 }),
      part(3, 'nazwa', 'nazwa', 'nazwa skrócona', { groupIndex: 1 }),
    ],
    multi_data_data_rozp: [
      ...TAXPAYER_KIND,
      part(2, 'data', 'dataRozpoczeciaDzial', 'data rozpoczęcia działalności', { groupIndex: 1 }),
      part(1, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2 }),
    ],
    multi_nazwa_nazwisko_imie_ur: [
      ...TAXPAYER_KIND,
      part(4, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2, postfix: ', ' }),
      part(3, 'data', 'dataUrodzenia', 'data urodzenia', { groupIndex: 2 }),
    ],
    multi_nazwa_nazwisko_imie_drugie_imie: [
      ...TAXPAYER_KIND,
      part(4, 'nazwa', 'nazwaPelna', 'nazwa pełna', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2, postfix: ', ' }),
      part(3, 'imie', 'drugieImie', 'drugie imię', { groupIndex: 2 }),
    ],
    multi_nazwa_imie_ojca_imie_matki: [
      ...TAXPAYER_KIND,
      part(3, 't', 'nazwa', 'nazwa skrócona', { groupIndex: 1 }),
      part(1, 't', 'imieOjca', 'imię ojca', { groupIndex: 2, postfix: ', ' }),
      part(2, 't', 'imieMatki', 'imię matki', { groupIndex: 2 }),
    ],
    multi_nazwa_imie_drugie_imie: [
      ...TAXPAYER_KIND,
      part(3, 'nazwa', 'nazwa', 'nazwa skrócona', { groupIndex: 1 }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2, postfix: ', ' }),
      part(2, 'imie', 'drugieImie', 'drugie imię', { groupIndex: 2 }),
    ],
    multi_nazwa_skrocona_nazwisko_imie: [
      ...TAXPAYER_KIND,
      part(3, 'nazwa', 'nazwa', 'nazwa skrócona', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2 }),
    ],
    multi_nazwa_imie_drugie_imie_osfirm: [
      part(1, 'radio', 'czyFirma', 'firma'),
      part(2, 'radio', 'czyFirma', 'osoba'),
      part(3, 'nazwa', 'nazwaPelna', 'pełna nazwa', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2 }),
    ],
    multi_nazwa_nazwisko_imie_rpodatnika: [
      ...TAXPAYER_KIND,
      part(3, 'nazwa', 'nazwaPelna', 'pełna nazwa', { groupIndex: 1 }),
      part(2, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
      part(1, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2 }),
    ],
    multi_nazwa_imie_nazwisko_rpodatnika: [
      ...TAXPAYER_KIND,
      part(3, 'nazwa', 'nazwaPelna', 'pełna nazwa', { groupIndex: 1 }),
      part(2, 'imie', 'pierwszeImie', 'imię', { groupIndex: 2 }),
      part(1, 'nazwisko', 'nazwisko', 'nazwisko', { groupIndex: 2, postfix: ' ' }),
    ],
  };
  // Gives the layout a second name. This can't be written inside the literal, because layouts
  // isn't assigned until the literal is complete. Both names hold the same array, so an edit to
  // the entry above applies to both. The keys are plain strings to the compiler: if the entry
  // above is renamed and this line is not, the shorter name silently maps to undefined. In this
  // layout groupIndex 1 brings the full name of a company, and groupIndex 2 the surname, a space
  // and the first name.
  layouts.multi_nazwa_nazwisko_imie = layouts.multi_nazwa_nazwisko_imie_rpodatnika;
  // The record, its arrays and the entries written out in the function are built anew on each
  // call, so a caller that looks up many fields does better to keep one result. The two entries of
  // TAXPAYER_KIND are the exception and are the same objects every time. The declared type
  // promises a list for any string, but a name that isn't a key gives undefined, so a lookup with
  // a name from a form definition has to allow for that. Names are matched exactly, including case
  // and the hyphen in "multi_telefon_faks_e-mail".
  return layouts;
}
