import { BindableObject } from '#data/BindableObject';
import { UIDUtil } from '#util/UIDUtil';
import { unset } from './unset';

/** A claim or a debt of the relief for bad debts. */
export class DaneWierzycielDluznik extends BindableObject {
  /** Sources of income that it belongs to. */
  static readonly GOSPODARCZA = '0';
  static readonly ROLNA_SPECJALNA = '1';
  static readonly PIT_IP = '2';
  static readonly PROD_ROZL_ZWIERZ = '3';

  id = UIDUtil.createUID2();
  /** The other party is known by 1 NIP, 2 PESEL. */
  czyPESEL = 1;
  /** Added, but its page was not confirmed yet. */
  _temporary = false;
  /** Dates as "YYYY-MM-DD". */
  dataUregulowania = unset.text;
  dataWystawienia = unset.text;
  dataTerminuZaplaty = unset.text;
  /** Settled in the tax year, and after it. */
  kwotaUregulowana = unset.number;
  kwotaUregulowanaPoRoku = unset.number;
  kwota = unset.number;
  NIP = unset.text;
  PESEL = unset.text;
  nrFaktury = unset.text;
  typZrodla = unset.text;
  _uregulowany = unset.flag;
  nazwa = unset.text;

  /** `typ` is "Wierzyciel" for a claim of the person and "Dłużnik" for a debt. */
  constructor(public typ = 'Wierzyciel') {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DaneWierzycielDluznik';
  }

  get uregulowany(): boolean {
    return Boolean(this.dataUregulowania);
  }

  set uregulowany(_value: boolean) {}

  /** Splits the settled amount: only for 2020 does a settlement within the tax year count apart. */
  obliczKwoteUregulowania(year: string | number): void {
    const inYear = Number(year) === 2020 && this.dataUregulowania?.slice(0, 4) === String(year);
    this.kwotaUregulowana = this.uregulowany && inYear ? this.kwota : 0;
    this.kwotaUregulowanaPoRoku = this.uregulowany && !inYear ? this.kwota : 0;
  }
}
