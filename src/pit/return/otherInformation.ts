import { unset } from '../unset';

/** Manner of taxation and kinds of income. */
export const taxationMembers = () => ({
  podatekLiniowyDzialGosp: false, // the return is a PIT-36L
  innePrzychodyZPIT8C: unset.flag,
  art45: unset.flag, // income of art. 45 sec. 3c is declared
  przychodyArt45Ust3c: 0,
  prawa_autorskie: false,
  malzonek_prawa_autorskie: false,
  reczna_edycja_skladek: false,
});

/** Other information of PIT-36 and PIT-37: statements, exemptions, losses, additions to the tax. */
export const otherInformationMembers = () => ({
  art29_podatnik: unset.flag,
  art29_malzonek: unset.flag,
  straty_z_lat_ubieglych: unset.flag,
  malzonek_straty_z_lat_ubieglych: unset.flag,
  zrodloStratyZLatUbieglych: '',
  // exemptions for investments and in special economic zones
  strefy_ekonomiczne: unset.flag,
  malzonek_strefy_ekonomiczne: unset.flag,
  // reports on transfer prices
  sprawozdanie_finansowe: unset.flag,
  malzonek_sprawozdanie_finansowe: unset.flag,
  liczba_sprawozdan: unset.text,
  malzonek_liczba_sprawozdan: unset.text,
  // pays advances without a payer
  samodzielne_zaliczki: unset.flag,
  malzonek_samodzielne_zaliczki: unset.flag,
  // in the last five years
  zwolnienie_z_podatku_dochodowego: unset.flag,
  malzonek_zwolnienie_z_podatku_dochodowego: unset.flag,
  // used the exemption of art. 44 sec. 7a this year
  zwolnienie_z_podatku_dochodowego_akt_rok: unset.flag,
  malzonek_zwolnienie_z_podatku_dochodowego_akt_rok: unset.flag,
  tylko_zagraniczna_renta_emerytura: false,
  malzonek_tylko_zagraniczna_renta_emerytura: false,
  zryczaltowany_dochodowy_29_30_31: unset.flag,
  zryczaltowany_dochodowy_31a_1: unset.flag,
  zryczaltowany_dochodowy_44_1b: false,
  odsetki_naliczone: unset.flag, // for an asset wrongly taken as no fixed asset
  zwiekszenie_podstawy: unset.flag,
  informacje_zalaczniki: unset.flag, // numbers of residence certificates and SSE-R
  podatnik_dokumentacja_szkodliwa_konkurencja: unset.flag, // had to document prices (art. 25a sec. 1)
  malzonek_dokumentacja_szkodliwa_konkurencja: unset.flag,
  podatki_od_przychodow_RP: unset.flag,
  zaliczki_przychody_z_zagranicy: unset.flag,
  doliczenie_podatku: false,
  kwota_pit36_doliczenia_podatku: 0,
  kwota_pit36_doliczenia_podatku__dekl: 0,
  tytul_doliczenia_podatku: '',
  kwota_zwrotu_podatku_zagranicznego: 0,
  wtym_kwota_zwrotu_podatku_zagranicznego: 0,
});

/** Exempt business, update forms and double taxation. */
export const exemptBusinessMembers = () => ({
  dochody_dzialanosc_objeta_zwolnieniem: 0,
  koszty_uzyskania_przychodu_dzialalnosc_objeta: 0,
  dochody_dzialanosc_nie_objeta_zwolnieniem: 0,
  koszty_uzyskania_przychodu_dzialalnosc_nie_objeta: 0,
  malzonek_dochody_dzialanosc_objeta_zwolnieniem: 0,
  malzonek_koszty_uzyskania_przychodu_dzialalnosc_objeta: 0,
  malzonek_dochody_dzialanosc_nie_objeta_zwolnieniem: 0,
  malzonek_koszty_uzyskania_przychodu_dzialalnosc_nie_objeta: 0,
  malzonek_kwota1: 0,
  nip1: unset.flag,
  nipb: unset.flag,
  nipc: unset.flag,
  nip3: unset.flag,
  cfr1: unset.flag,
  podwojne_opodatkowanie: unset.text,
  malzonek_podwojne_opodatkowanie: unset.text,
  panstwo_podwoje_opodatkowanie: unset.text,
  podwojne_opodatkowanie_pit38: unset.text,
  malzonek_podwojne_opodatkowanie_pit38: unset.text,
  kwota_podwojne_pit38_dochod: 0,
  kwota_podwojne_pit38_podatek: 0,
  malzonek_kwota_podwojne_pit38_dochod: 0,
  malzonek_kwota_podwojne_pit38_podatek: 0,
});
