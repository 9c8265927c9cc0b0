import { unset } from '../unset';

/** Reliefs and deductions that the user claims; most amounts are in the sums of a person. */
export const reliefMembers = () => ({
  wychowanie_dzieci: unset.flag,
  cele_rehabilitacyjne: unset.flag,
  darowizny: unset.flag,
  internet: unset.flag,
  cele_termomodernizacyjne: unset.flag,
  budowlana: unset.flag, // housing reliefs
  art27g: unset.flag, // abolition relief
  art27gMalzonek: unset.flag,
  ulga_ikze: unset.flag,
  ulga_ikzeMalzonek: unset.flag,
  ulga_odliczenia_dochod: unset.flag, // other deductions from income
  ulga_odliczenia_podatek: unset.flag, // other deductions from tax
  nienaleznie_pobrane_swiadczenia: unset.flag,
  nienaleznie_pobrane_swiadczeniaMalzonek: unset.flag,
  nowe_technologie: unset.flag,
  wyszkolenie_uczniow: unset.flag,
  wyszkolenie_uczniowMalzonek: unset.flag,
  pomoc_domowa: unset.flag,
  pomoc_domowaMalzonek: unset.flag,
  inne_od_dochodu: unset.flag,
  inne_od_dochoduMalzonek: unset.flag,
  inne_od_podatku: unset.flag,
  inne_od_podatkuMalzonek: unset.flag,
  rodzaj_innej_ulgi_od_dochodu: unset.text,
  kwota_innej_ulgi_od_dochodu: 0,
  kwota_innej_ulgi_od_dochodu__dekl: 0,
  rodzaj_innej_ulgi_od_podatku: unset.text,
  inne_ulgi: false, // other reliefs and additional information
  zerujUlgi: false, // compute as if no relief were claimed
  zerujUlgiKwota: 0, // result of that computation
  odliczenia85528Razem: unset.flag, // the group of exemptions up to 85 528 zł is open
  oblicz85528Recznie: unset.flag, // their amounts are entered by hand
  abolicyjnaRecznie: false, // its amount is entered by hand
  obliczAbolicje: 0,
  odliczenieSkladkiCzlonkowskie: unset.flag, // trade-union dues
  odliczenieZabytki: unset.flag, // historic monuments
  odliczenieNabycieAkcji: unset.flag, // investing
  odliczeniaDzialGospRazem: unset.flag, // the group of business deductions is open
  odliczenieNabycieTerminala: unset.flag, // payment terminal
  odliczenieKosztNowyProdukt: unset.flag, // production of a new product
  odliczenieZwiekPrzychSprzed: unset.flag, // marketing
  odliczenieDzialSportKult: unset.flag, // sport, culture, higher education and science
  odliczenieRobotyzacja: unset.flag,
  podatnik_zwrot_niewykorzystanego_odliczenia_26ea: unset.flag, // asks for the refund of what was not deducted
  malzonek_zwrot_niewykorzystanego_odliczenia_26ea: unset.flag,
});

/** The relief for young people, children, the limits of employment costs. */
export const youngAndChildrenMembers = () => ({
  ulgaDo26Roku: unset.flag,
  ulgaDo26RokuNowa: unset.flag,
  takJakTEP: unset.flag, // as the ministry's brochure computes it
  takJakTEPArt22: unset.flag,
  pit28_bez_przeliczania_udzialow: unset.flag,
  kwotyZmniejszeniaAuto: unset.flag, // the reducing amounts of a loss are computed
  dzieckoZMalzonkiemLimit: unset.flag, // the doubled income limit of the child relief holds
  dzieckoNiepelnosprawneLimit: false, // no income limit, for instance for a disabled child
  maxDzieci: unset.number, // most children counted for one person in one month
  liczbaDzieci: 0,
  dialogLiczbaDzieci: unset.flag, // the question about children of the prepared return was asked
  liczbaDarowizn: unset.number,
  daneUlgi: unset.any,
  // limits of employment costs, from the optimiser
  limitPodatnik: unset.number,
  limitMalzonek: unset.number,
});
