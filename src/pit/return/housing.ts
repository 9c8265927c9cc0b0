import { unset } from '../unset';

/** Housing reliefs (PIT/D, PIT/2K). */
export const housingMembers = () => ({
  pitd_deklaracja: '', // form that PIT/D is added to: "1" this return; empty none
  pitd_kto_sklada: '',
  pitd_jaka_deklaracja: '',
  pitd_pit37_gdzie_go_posialo: unset.text, // identifier, name and office of the spouse who filed the PIT/D
  dolaczyc_pit_2k: unset.flag,
  rodzaj_wydatkow_praw_nabytych: unset.text,
  kwota_pitd_wydatkow_praw_nabytych: 0,
  limit_praw_nabytych: 0,
  wydatki_pitd_na_splate_odsetek: 0,
  kwota_pitd_odliczen_bez_pokrycia: 0, // deductions of past years that the income did not cover
  kwota_pitd_odliczen_bez_pokrycia_podatek: 0, // deductions of past years that the tax did not cover
  kwota_pitd_odliczenia_z_tytulu_gromadzenia: 0, // saving in a housing fund
  kwota_pitd_odliczenia_z_tytulu_gromadzenia__dekl: 0,
  kwota_pitd_odsetki_pit36_podatnik: 0,
  kwota_pitd_odsetki_pit36_malzonek: 0,
  kwota_pitd_odliczenie_dochodu_pit36_podatnik: 0,
  kwota_pitd_odliczenie_dochodu_pit36_malzonek: 0,
  kwota_pitd_odliczenie_podatku_pit36_podatnik: 0,
  kwota_pitd_odliczenie_podatku_pit36_malzonek: 0,
  kwota_pitd_odliczenie_dochodu_pit28_podatnik: 0,
  kwota_pitd_odliczenie_dochodu_pit28_malzonek: 0,
  kwota_pitd_odliczenie_podatku_pit28_podatnik: 0,
  kwota_pitd_odliczenie_podatku_pit28_malzonek: 0,

  // Deductions from income
  pitdOgolemDoOdliczenia: 0,
  pitdOdliczenieWRokuPit28: 0,
  pitdOdliczenieWRokuPit36: 0,
  pitdKwotaWydatkowOdliczeniePrzychodPit28: 0, // interest paid in the year
  pitdKwotaWydatkowOdliczeniePrzychodPit28__dekl: 0,
  pitdKwotaWydatkowOdliczeniePrzychodPit36: 0, // interest paid in the year
  pitdKwotaWydatkowOdliczeniePrzychodPit36__dekl: 0,

  // Deductions from tax
  pitdOgolemDoOdliczeniaPodatek: 0,
  pitdOdliczenieWRokuPodatekPit28: 0,
  pitdOdliczenieWRokuPodatekPit36: 0,

  // Expenses, interest and savings
  rodzaj_wydatkow: unset.text,
  malzonek_rodzaj_wydatkow: unset.text,
  kwota_odsetki: 0,
  kwota_odsetki_prawa_nabyte: 0,
  kwota_odliczenia_bez_pokrycia: 0,
  kwota_odsetki_limit: 0,
  malzonek_kwota_innej_ulgi_od_dochodu: 0,
  malzonek_kwota_odsetki: 0,
  malzonek_kwota_odsetki_prawa_nabyte: 0,
  malzonek_kwota_odliczenia_bez_pokrycia: 0,
  malzonek_kwota_odsetki_limit: 0,
  kwota_odliczenie_gromadzenie: 0,
  kwota_odliczenie_gromadzenie_bez_pokrycia: 0,
  malzonek_kwota_odliczenie_gromadzenie: 0,
  malzonek_kwota_odliczenie_gromadzenie_bez_pokrycia: 0,
  odsetkowa: unset.flag,
  rodzaj_inwestycji: unset.text,

  // Loan and investment (PIT/2K)
  rok_uzyskania_kredytu: '',
  rok_rozpoczecia_inwestycji: '',
  rok_zakonczenia_inwestycji: '',
  kwota_wydatkow_zwiazanych_z_inwestycja: 0,
  kwota_wydatkow_zwolnionych_z_podatku: 0, // invoiced by sellers who pay VAT
  kwota_wydatkow_zwolnionych_z_podatku__dekl: 0,
  kwota_kredytu: 0,

  // Deducted this year ("AktRok") and left for the next ("NastRok")
  pit36wydatkiMieszkanioweWAktRoku: 0,
  pit36wydatkiMieszkanioweWNastRoku: 0,
  pit28wydatkiMieszkanioweWAktRoku: 0,
  pit28wydatkiMieszkanioweWNastRoku: 0,
  pit36ulgiMieszkanioweWAktRoku: 0,
  pit36ulgiMieszkanioweWNastRoku: 0,
  pit28ulgiMieszkanioweWAktRoku: 0,
  pit28ulgiMieszkanioweWNastRoku: 0,
});
