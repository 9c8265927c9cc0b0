import { BindableObject } from '#data/BindableObject';
import { UIDUtil } from '#util/UIDUtil';
import { unset } from './unset';

/** One disabled person for whom rehabilitation expenses are deducted. */
export class DaneUlgi extends BindableObject {
  static readonly TYP_ULGA_REHAB = 'DUlgaRehab';

  id = UIDUtil.createUID2();
  nazwa = unset.text;
  /** "podatnik" the person of the return itself, "na_utrzymaniu" a dependant. */
  kto_to_jest = unset.text;
  dochod_na_utrzymaniu = unset.number;
  // Medicines by month, in full
  leki_styczen = 0;
  leki_luty = 0;
  leki_marzec = 0;
  leki_kwiecien = 0;
  leki_maj = 0;
  leki_czerwiec = 0;
  leki_lipiec = 0;
  leki_sierpien = 0;
  leki_wrzesien = 0;
  leki_pazdziernik = 0;
  leki_listopad = 0;
  leki_grudzien = 0;
  // Other expenses
  przewodnicy = 0;
  pies_przewodnik = 0;
  samochod = 0;
  pieluchy = 0;
  opiekun = 0;
  inne_wydatki = 0;
  /** Imported with the prepared return. */
  twojEpit = unset.flag;
  podatek_liniowy = unset.flag;
  /** Groups that are open on the page. */
  _odlicza_leki = unset.flag;
  _odlicza_inne = unset.flag;

  constructor(public typ: string = DaneUlgi.TYP_ULGA_REHAB) {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DaneUlgi';
  }
}
