/** The formats that a field definition may name. */
export class FieldFormats {
  static readonly FORMAT_KWOTA_ZAOKR_1_ZL = 'zaokr1zl';
  static readonly FORMAT_POSITIVE = 'positive';
  static readonly FORMAT_ZUS = 'zus';
  static readonly FORMAT_DATE_ZUS = 'datazus';
  static readonly FORMAT_PLEC_LISTA = 'plec_lista';
  static readonly FORMAT_PLEC_RADIO = 'plec_radio';
  static readonly FORMAT_RPODATNIKA_LISTA = 'rpodatnika_lista';
  static readonly FORMAT_2_CYFRY = '2_cyfry';
  static readonly FORMAT_MULTILINE = 'multiline';
  static readonly FORMAT_MULTILINE_FUNCTION = 'multiline_function';
  static readonly FORMAT_WYPELNIJ_ZERAMI = 'wypelnij_zerami';
  static readonly FORMAT_KRAJ = 'kraj';
  static readonly FORMAT_KOD_KRAJU = 'kodkraju';
  static readonly FORMAT_KOD_NAZWA_KRAJU = 'kodnazwakraju';
  static readonly FORMAT_ZADRESEM = 'zadresem';
  static readonly FORMAT_ZADRESEM_MULTI = 'zadresem_multi';
  static readonly FORMAT_BEZ_WALIDACJI = 'bez_walidacji';
  static readonly FORMAT_BEZ_ADRESU = 'bezadresu';
  static readonly FORMAT_BEZ_POGRUBIENIA = 'bez_pogrubienia';
  static readonly FORMAT_BEZ_PRZEKRESLENIA = 'bez_przekreslenia';
  static readonly FORMAT_POKAZ_WARTOSC = 'pokaz_wartosc';
  static readonly FORMAT_POKAZ_WARTOSC_EDEKL = 'pokaz_wartosc_edekl';
  static readonly FORMAT_PRZEKRESLENIE_PUSTE = 'przekreslenie_puste';
  static readonly FORMAT_DOWOLNY_TEKST = 'dowolny_tekst';
  static readonly FORMAT_PRZEKRESLENIE = 'przekreslenie';
  static readonly FORMAT_DO_PRAWEJ = 'do_prawej';
  static readonly FORMAT_ZERO = 'zero';
  static readonly FORMAT_ZERO_EDEKL = 'zero_edekl';
  static readonly FORMAT_ZERO_REQUIRED = 'zero_required';
  static readonly FORMAT_WSZYSTKIE_WIELKIE = 'wszystkie_wielkie';
  static readonly FORMAT_PIERWSZA_WIELKA = 'pierwsza_wielka';
  static readonly FORMAT_TYLKOPIT = 'tylkopit';
  static readonly FORMAT_BRUTTO_VAT_VAT_NETTO = 'brutto_vat_vat_netto';
  static readonly FORMAT_NIP_POLSKI = 'nip_polski';
  static readonly FORMAT_CBX_LABEL = 'cbx_label';
  static readonly FORMAT_NIP_BRAK = 'nip_brak';
  static readonly FORMAT_ROTATE270 = 'rotate270';
  static readonly FORMAT_BUTTON_JS = 'button_js';
  static readonly FORMAT_TIME = 'gg:mm';

  /** Accepted for every type of field. */
  static readonly ADDITIONAL_FORMATS = ['#.##'];

  /** The masks in which dates are read, in this order: day "d", month "m", year "r". */
  static readonly DEFAULT_DATE_FORMATS = [
    'dd-mm-rrrr',
    'dd.mm.rrrr',
    'dd/mm/rrrr',
    'd-mm-rrrr',
    'dd-m-rrrr',
    'd-m-rrrr',
    'rrrr-mm-dd',
    'rrrr.mm.dd',
    'rrrr/mm/dd',
    'rrrr-mm-d',
    'rrrr-m-dd',
    'rrrr-m-d',
    'rrrr-mm',
    'rrrr.mm',
    'rrrr/mm',
    'rrrr-m',
    'rrrr.m',
    'mm-rrrr',
    'mm.rrrr',
    'mm/rrrr',
    'm-rrrr',
    'm.rrrr',
    'mmrrrr',
    'mm/dd/rrrr',
    'rrrrmmdd',
    'mmrr',
    'mm-rrrr',
    'rrrr',
  ];

  /** The same masks in the letters of the date formatter, each once; filled by `dateFormats` of `DataFormatter`. */
  static readonly DATE_FORMATS: string[] = [];
}
