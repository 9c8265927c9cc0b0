import { BindableObject } from '#data/BindableObject';
import { unset } from './unset';

/** Business sums of one person: monthly advances, special agricultural production, statements of PIT/B. */
export class SumyDzialGosp extends BindableObject {
  /** Sums that the pages of advances show. */
  _sumaZaliczek = 0;
  _sumaZaliczekZapl = 0;
  _sumaZaliczekNajem = 0;
  _sumaZaliczekNajemZapl = 0;
  /** Pays the tax on commercial buildings, which only the desktop program settles. */
  _pitMit = unset.flag;
  /** Statements on documentation under art. 25a: 1 yes, 2 no. */
  pitb_art25_1 = 2;
  pitb_art25_2 = 2;
  pitb_art25_3 = 2;
  /** When the business of a partnership was suspended. */
  informacjaOkresZawieszeniaSpolki = '';
  zalSpecjalnaRolna = 0;
  przychSpecjalnaRolna = 0;
  kosztSpecjalnaRolna = 0;
  zaliczki_uproszczone = false;
  uproszczoneZaliczkiAuto = unset.flag;
  przychDzialGosp = 0;
  kosztDzialGosp = 0;

  // Advances due by month, in whole złote; with quarterly payment only 3, 6, 9 and 12
  mies1 = 0;
  mies2 = 0;
  mies3 = 0;
  mies4 = 0;
  mies5 = 0;
  mies6 = 0;
  mies7 = 0;
  mies8 = 0;
  mies9 = 0;
  mies10 = 0;
  mies11 = 0;
  mies12 = 0;

  // Advances paid
  zap_mies1 = 0;
  zap_mies2 = 0;
  zap_mies3 = 0;
  zap_mies4 = 0;
  zap_mies5 = 0;
  zap_mies6 = 0;
  zap_mies7 = 0;
  zap_mies8 = 0;
  zap_mies9 = 0;
  zap_mies10 = 0;
  zap_mies11 = 0;
  zap_mies12 = 0;

  // Advances paid on rent
  naj_zap_mies1 = 0;
  naj_zap_mies2 = 0;
  naj_zap_mies3 = 0;
  naj_zap_mies4 = 0;
  naj_zap_mies5 = 0;
  naj_zap_mies6 = 0;
  naj_zap_mies7 = 0;
  naj_zap_mies8 = 0;
  naj_zap_mies9 = 0;
  naj_zap_mies10 = 0;
  naj_zap_mies11 = 0;
  naj_zap_mies12 = 0;

  // Advances due on rent
  naj_mies1 = 0;
  naj_mies2 = 0;
  naj_mies3 = 0;
  naj_mies4 = 0;
  naj_mies5 = 0;
  naj_mies6 = 0;
  naj_mies7 = 0;
  naj_mies8 = 0;
  naj_mies9 = 0;
  naj_mies10 = 0;
  naj_mies11 = 0;
  naj_mies12 = 0;

  dochDzialGosp = unset.number;
  /** Income that the IP box page adds. */
  declare dochNiepod5IPBox?: number;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.zelvo.SumyDzialGosp';
  }

  /** First step of a merge; the sums keep their values. */
  zeruj(): void {}
}
