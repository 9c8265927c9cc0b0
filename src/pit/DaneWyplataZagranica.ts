import { BindableObject } from '#data/BindableObject';
import { UIDUtil } from '#util/UIDUtil';
import { unset } from './unset';

/** A salary paid for work abroad, in the country's currency and in złoty after the daily allowances. */
export class DaneWyplataZagranica extends BindableObject {
  id = UIDUtil.createUID2();
  /** Added, but its page was not confirmed yet. */
  _temporary = false;
  /** Dates as "YYYY-MM-DD": the payment, and the work that it is for. */
  dataWyplaty = unset.text;
  dataRozpoczecia = unset.text;
  dataZakonczenia = unset.text;
  /** The days are typed instead of the time of work. */
  dataCzyLiczbaDni = unset.flag;
  /** Days abroad. */
  liczbaDni = 0;
  /** Days abroad at the allowances that hold since 29 November 2022, in a return for 2022. */
  liczbaDni2023 = unset.number;
  kwotaWyplaty = 0;
  koszt = unset.number;
  /** The central bank's mid rate, 0 while it is not known, and the day of its table. */
  kurs = unset.number;
  dataKurs = unset.text;
  przychodZl = unset.number;
  kosztZl = unset.number;

  constructor(public typ = 'DaneWyplataZagranica') {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DaneWyplataZagranica';
  }
}
