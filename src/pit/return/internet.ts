import { unset } from '../unset';

/** Internet relief. */
export const internetMembers = () => ({
  // which year in a row the relief is used
  podatnik_internet_rok_1: unset.flag,
  podatnik_internet_rok_2: unset.flag,
  podatnik_internet_rok_3: unset.flag,
  malzonek_internet_rok_1: unset.flag,
  malzonek_internet_rok_2: unset.flag,
  malzonek_internet_rok_3: unset.flag,

  // Expenses by month
  kwota_ulga_internetowa_styczen: 0,
  kwota_ulga_internetowa_luty: 0,
  kwota_ulga_internetowa_marzec: 0,
  kwota_ulga_internetowa_kwiecien: 0,
  kwota_ulga_internetowa_maj: 0,
  kwota_ulga_internetowa_czerwiec: 0,
  kwota_ulga_internetowa_lipiec: 0,
  kwota_ulga_internetowa_sierpien: 0,
  kwota_ulga_internetowa_wrzesien: 0,
  kwota_ulga_internetowa_pazdziernik: 0,
  kwota_ulga_internetowa_listopad: 0,
  kwota_ulga_internetowa_grudzien: 0,
  kwota_ulga_internetowa_suma: 0,

  // Expenses of the spouse by month
  malzonek_kwota_ulga_internetowa_styczen: 0,
  malzonek_kwota_ulga_internetowa_luty: 0,
  malzonek_kwota_ulga_internetowa_marzec: 0,
  malzonek_kwota_ulga_internetowa_kwiecien: 0,
  malzonek_kwota_ulga_internetowa_maj: 0,
  malzonek_kwota_ulga_internetowa_czerwiec: 0,
  malzonek_kwota_ulga_internetowa_lipiec: 0,
  malzonek_kwota_ulga_internetowa_sierpien: 0,
  malzonek_kwota_ulga_internetowa_wrzesien: 0,
  malzonek_kwota_ulga_internetowa_pazdziernik: 0,
  malzonek_kwota_ulga_internetowa_listopad: 0,
  malzonek_kwota_ulga_internetowa_grudzien: 0,
  malzonek_kwota_ulga_internetowa_suma: 0,
});
