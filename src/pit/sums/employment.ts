import { DaneWierzycielDluznik } from '../DaneWierzycielDluznik';
import { listOf } from '../listOf';
import { unset } from '../unset';

/** Employment, the relief for persons under 26, other information and the list of bad debts. */
export const employmentMembers = () => ({
  przychUmZlec: 0,
  kosztUmZlec: 0,
  przychStosPracyDo26RokuLimit: 0, // exempt under 26
  przychUmZlecDo26RokuLimit: 0, // exempt under 26
  aktywnazalUmZlec: 0,
  przychMacierzLimit: 0, // exempt maternity benefits
  przychDzialGospLimit: 0, // exempt business revenue of a return on the scale
  przychPraktykiDo26RokuLimit: 0, // exempt under 26
  przychPraktyki: 0,
  art_23q: unset.flag,
  art_14_ust_1j: unset.flag,
  art_14b_ust_2: unset.number, // exchange differences: 1 applied, 2 resigned from, 0 neither
  art_24a_ust_5: unset.flag,
  zaliczki_kwartalne: unset.flag, // advances are paid quarterly
  limitDo26RokuDoWykorzystania: 0, // left of the exemption under 26
  obnizonyKosztArt22Do26Roku: unset.flag,
  dluznikWierzycielArr: listOf(DaneWierzycielDluznik), // claims and debts
});
