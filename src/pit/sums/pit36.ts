import { unset } from '../unset';

/** Items of PIT-36, treaty rates and foreign annexes. */
export const pit36Members = () => ({
  podstawaObliczeniaPodatkuPIT38: 0,

  // Flat-rate income tax by month
  pit36_kwota_zryczaltowany_dochodowy_1: 0,
  pit36_kwota_zryczaltowany_dochodowy_2: 0,
  pit36_kwota_zryczaltowany_dochodowy_3: 0,
  pit36_kwota_zryczaltowany_dochodowy_4: 0,
  pit36_kwota_zryczaltowany_dochodowy_5: 0,
  pit36_kwota_zryczaltowany_dochodowy_6: 0,
  pit36_kwota_zryczaltowany_dochodowy_7: 0,
  pit36_kwota_zryczaltowany_dochodowy_8: 0,
  pit36_kwota_zryczaltowany_dochodowy_9: 0,
  pit36_kwota_zryczaltowany_dochodowy_10: 0,
  pit36_kwota_zryczaltowany_dochodowy_11: 0,
  pit36_kwota_zryczaltowany_dochodowy_12: 0,

  // Capital income, treaties, changes of the base
  kwota_pit38_straty_z_lat_ubieglych: 0,
  stawka_podatku_podwojne: 19, // treaty rate in per cent for foreign capital income, one for all entries
  kwota_pit38_stawka_podwojne: 0,
  liczbaPITZG_38: 0,
  liczbaPITZG_39: 0,
  panstwo_podwojne_pit38_opodatkowanie: '',
  panstwo_pit38_kod: '',
  kwota_pit36_zwiekszenie_podstawy: 0, // increases the base
  kwota_pit36_odliczenia_utracone_prawo: 0, // deductions to return after the right to them is lost
  zwiekszenie_podstawy: unset.flag,
  doliczenie_podatku: unset.flag,
});

/** Advances filled automatically or paid by the person alone, and residence. */
export const advanceMembers = () => ({
  zaplacone_zaliczki_wypelnione: false, // the paid advances were taken over from those due once
  naj_zaplacone_zaliczki_wypelnione: false, // the same for rent
  uproszczoneZaliczkiAuto: false, // one month's advance is copied to the later months
  abolicjaBezLimitu: false,
  czyRezydent: true, // tax resident of Poland

  // Advances that the person paid alone, by month
  samodzielne_zaliczki_mies1: 0,
  samodzielne_zaliczki_mies2: 0,
  samodzielne_zaliczki_mies3: 0,
  samodzielne_zaliczki_mies4: 0,
  samodzielne_zaliczki_mies5: 0,
  samodzielne_zaliczki_mies6: 0,
  samodzielne_zaliczki_mies7: 0,
  samodzielne_zaliczki_mies8: 0,
  samodzielne_zaliczki_mies9: 0,
  samodzielne_zaliczki_mies10: 0,
  samodzielne_zaliczki_mies11: 0,
  samodzielne_zaliczki_mies12: 0,
});
