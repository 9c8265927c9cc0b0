/** Sale of real estate (PIT-39). */
export const pit39Members = () => ({
  przychPit39: 0,
  kosztPit39: 0,
  amortyzacjaPit39: 0,
  dochodPit39: 0,
  strataPit39: 0,
  pit39_wydatki_na_cele_mieszkaniowe: 0, // spent on housing, which exempts income
  pit39_zryczaltowany_29_30_30a: 0, // flat-rate tax that the payer did not withhold
  pit39_zryczaltowany_30a_ust1: 0,
  pit39_zryczaltowany_30a_ust1_wtymgr: 0,
  pit39_zagranica_9: 0, // foreign tax, art. 30a sec. 9
  pit39_zagranica_9_wtymgr: 0,
  pit39_zagranica_9_dekl: 0,
  pit39_zagranica_10: 0,

  // Flat-rate income tax by month
  pit39_zryczaltowany_dochodowy_styczen: 0,
  pit39_zryczaltowany_dochodowy_luty: 0,
  pit39_zryczaltowany_dochodowy_marzec: 0,
  pit39_zryczaltowany_dochodowy_kwiecien: 0,
  pit39_zryczaltowany_dochodowy_maj: 0,
  pit39_zryczaltowany_dochodowy_czerwiec: 0,
  pit39_zryczaltowany_dochodowy_lipiec: 0,
  pit39_zryczaltowany_dochodowy_sierpien: 0,
  pit39_zryczaltowany_dochodowy_wrzesien: 0,
  pit39_zryczaltowany_dochodowy_pazdziernik: 0,
  pit39_zryczaltowany_dochodowy_listopad: 0,
  pit39_zryczaltowany_dochodowy_grudzien: 0,

  // As on the form
  pit39Przychod: 0,
  pit39Koszt: 0,
  pit39OdpisAmortyzacyjny: 0,
  pit39Dochod: 0,
  pit39Strata: 0,
  pit39DochodZwolniony: 0,
  pit39PodstawaOpodatkowania: 0,
  pit39PodatekOdDochodu: 0,
  pit39PodatekZaGranica: 0,
  pit39PodatekNalezny: 0,
  pit39RoznicaZryczaltowanyZaplacony: 0,
  pit39RoznicaZaplaconyZryczaltowany: 0,
  pit39DoZaplaty: 0,
  pit39Nadplata: 0,
  kwotaOppPit39: 0,
});

/** What a PIT-39 asks for beside the incomes, by its members. */
export const ON_PIT39 = /^pit39_/;
