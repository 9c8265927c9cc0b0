/** Capital income and virtual currencies (PIT-38). */
export const pit38Members = () => ({
  przychPit8C_E: 0, // revenue of part D of the PIT-8C
  kosztPit8C_E: 0,
  przychPit8C_F: 0, // revenue of part E of the PIT-8C
  kosztPit8C_F: 0,
  przychPit38_razem: 0, // virtual currencies included
  kosztPit38_razem: 0,
  dochPit38: 0, // without virtual currencies
  stratPit38: 0,
  podstawaObliczeniaPodatku: 0,
  podatekPit38: 0,
  podatekNalzenyPit38: 0, // tax due (spelt so in stored returns)
  roznicaPodatkuPit38: 0,

  // Virtual currencies
  aktywnaprzychKrypto: 0,
  aktywnakosztKrypto: 0,
  aktywnakosztKryptoPoprzRok: 0,
  przychKrypto: 0,
  kosztKrypto: 0,
  kosztKryptoPoprzRok: 0, // costs of earlier years
  stawka_podatku_krypto: 19, // treaty rate in per cent

  // Foreign and flat-rate tax, payment
  roznicaZagranicaZryczaltowany: 0, // foreign tax above the flat-rate tax
  roznicaZryczaltowanyZagranica: 0,
  pit38ZaliczkiPrzekazanePlatnikowi: 0,
  doZaplatyPit38: 0,
  nadplataPit38: 0,
  kwotaOppPit38: 0,
  kwota_stratyPit38: 0,
  kwota_pit38_zagranica_30b_5a: 0, // foreign tax, art. 30b sec. 5a
  kwota_pit38_zagranica_30b_5c: 0,
  kwota_pit38_zagranica_30b_5e: 0,
  kwota_pit38_zryczaltowany_nie_pobrany: 0, // flat-rate tax that the payer did not withhold
  kwota_pit38_zryczaltowany_zagranica: 0, // flat-rate tax on foreign income
  kwota_pit38_zryczaltowany_zagranica_wtymgr: 0,
  kwota_pit38_zagranica_30a_9: 0, // foreign tax, art. 30a sec. 9
  kwota_pit38_zagranica_30a_9_wtymgr: 0,
  kwota_pit38_zagranica_30a_10: 0,

  // Flat-rate income tax by month
  kwota_pit38_zryczaltowany_dochodowy_styczen: 0,
  kwota_pit38_zryczaltowany_dochodowy_luty: 0,
  kwota_pit38_zryczaltowany_dochodowy_marzec: 0,
  kwota_pit38_zryczaltowany_dochodowy_kwiecien: 0,
  kwota_pit38_zryczaltowany_dochodowy_maj: 0,
  kwota_pit38_zryczaltowany_dochodowy_czerwiec: 0,
  kwota_pit38_zryczaltowany_dochodowy_lipiec: 0,
  kwota_pit38_zryczaltowany_dochodowy_sierpien: 0,
  kwota_pit38_zryczaltowany_dochodowy_wrzesien: 0,
  kwota_pit38_zryczaltowany_dochodowy_pazdziernik: 0,
  kwota_pit38_zryczaltowany_dochodowy_listopad: 0,
  kwota_pit38_zryczaltowany_dochodowy_grudzien: 0,
});

/** What a PIT-38 asks for beside the incomes, by its members, such as the tax on dividends from abroad. */
export const ON_PIT38 = /^(kwota_pit38_|pit38Zaliczki)/;
