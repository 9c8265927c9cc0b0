import { unset } from '../unset';

/** Contributions that raise the refund of the child relief, and further computed items. */
export const computedMembers = () => ({
  skladkiSpolZdrowBezOgr: 0, // all contributions that raise the refund
  roznicaUZ: 0, // part of the child relief that the tax does not cover
  dodSkladkiSpolZdrow: 0, // further contributions that raise the refund
  rodzaj_innej_ulgi_od_dochodu: unset.text,
  rodzaj_innej_ulgi_od_podatku: unset.text,
  zap_zalSam: 0, // advances paid by the person and withheld by payers
  pit36: unset.flag, // an entry asks for PIT-36
  obliczUlgeAbolicyjna: unset.flag,
  pitzg_dochod_pit36l: 0,
  skladkiSpolZdrowBezOgr__dekl: 0,
  odliczeniaPITBR: 0, // research and development
  odliczeniaPITBRakt: 0,
  odliczeniaPITBRnast: 0,
  suma_kosztow_kwalifikowanych: 0,
  stosunek_pracy1: -1,
  stosunek_pracy2: -1,
  miesiac1: unset.number,
  miesiac2: unset.number,
  pitzgSumaDochod9RajPodatkowy: unset.number, // income from tax havens
  kosztStosPracyZG: 0, // costs of foreign employment
  kosztStosPracyPL: 0,
  kosztDzialOsobistaPL: 0,
  kosztPrawaAutorPL: 0,
  koszty_faktyczne: unset.flag, // the person enters the employment costs
  // What the person has said of his employment costs, whichever forms he corrects later
  praca_umowy: 0, // for so many jobs
  praca_kilka: false, // several of them at once
  praca_dojazd: false, // away from home
  praca_rozlaka: false, // paid for living apart
  praca_koszty: 0, // value of season tickets, or the actual costs
  praca_faktyczne: false, // these are the actual costs
  praca_wpisano: '1', // what the forms told then, as a code of employment
  art30g_zaplacone_zaliczki_wypelnione: unset.flag,
  doch_zwol_art21_1_63b__Dekl: 0,
  doch_zwol_art21_1_63b: 0, // exempt as a new investment (years 2018 to 2021)
  limitKosztuStosPracy: unset.number,
  DKryptowalutyPIT38: unset.number, // entries of virtual currencies
  kwota_pit38_zagranica_30a_9__dekl: unset.number,
});
