import { BindableObject } from '#data/BindableObject';
import { UIDUtil } from '#util/UIDUtil';
import { unset } from './unset';

/** A donation, or blood given, that both persons may deduct. */
export class DaneDarowizny extends BindableObject {
  static readonly TYP_DAROWIZNA = 'DDarowizna';

  id = UIDUtil.createUID2();
  /**
   * Purpose: 1 public benefit, 2 care work of churches, 3 worship, 4 blood, 5 vocational education, 6 COVID-19, 7 tablets
   * and laptops, 8 the Saxon Palace.
   */
  cel = unset.number;
  kwotaPodatnik = 0;
  kwotaMalzonek = 0;
  nazwa = unset.text;
  /** Country of the institution as its page has it. */
  kraj = unset.text;
  KodKraju = 'PL';
  czyFirma = 1;
  litryKrwiMalzonek = unset.number;
  litryOsoczaMalzonek = unset.number;
  /** The address of the institution, which returns up to 2017 name. */
  declare KodPocztowy?: string;
  declare Miejscowosc?: string;
  declare Poczta?: string;
  declare Ulica?: string;
  declare NrDomu?: string;
  declare NrLokalu?: string;
  /** Added, but its page was not confirmed yet. */
  _temporary = false;

  /** `typ` is "DKrew" for blood, which has the purpose 4, and "DDarowizna" for everything else. */
  constructor(public typ: string = DaneDarowizny.TYP_DAROWIZNA) {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DaneDarowizny';
    this._serializeXMLOmit.push(
      'dataMod',
      'dataDod',
      'czyFirma',
      'czyPESEL',
      'Gmina',
      'meta_header',
      'Powiat',
      'RodzajPodatnika',
      'Wojewodztwo',
    );
  }

  get nazwa_obdarowanego(): string | undefined {
    return this.nazwa;
  }

  set nazwa_obdarowanego(value: string | undefined) {
    this.nazwa = value;
  }
}
