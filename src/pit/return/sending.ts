import { unset } from '../unset';

/** Correction, sending and receipt. */
export const sendingMembers = () => ({
  korekta_przyczyna: '', // reason for the correction
  zpodpisem: false,
  wyslij_online: false,
  statusWysylki: unset.text,
  daneWysylki: unset.any,
  idUPO: unset.text,
  ewsLabel: unset.text,
  kwotaPoprzedniRok: 0, // last year's income, which authorises an unsigned e-declaration
  kwotaPoprzedniRokZa: unset.number, // the year of that income
  kwotaPoprzedniRokOnline: unset.number,
  kwotaPoprzedniRokOnlineMalzonek: unset.number,
  mailDo: '',
  mailOd: '',
  mailTytul: '',
  mailTresc: '',
  mailUPO: unset.text,
  mailUPO2: unset.text,
  idPIT37: unset.text,
  idPIT36: unset.text,
  idPIT36L: unset.text,
  idPIT28: unset.text,
  idPIT38: unset.text,
  idPIT39: unset.text,
  idPIT11_4R_8C: unset.text,
  id_kpzelvo: '',
  plik_kpzelvo: '',
  platnik: unset.any,
  pzId: unset.text,
  ecommerceTracked: unset.flag, // told to the analytics already
  pelidoID: unset.text, // id of the return at the accounting partner
});

/** Refund account and Large Family Card. */
export const refundAccountMembers = () => ({
  zglasza_konto: 0, // whose account: 0 none, 1 the taxpayer's, 2 the spouse's, 3 of both
  rachunekCzyj: 0, // for whom the account was entered that stands there, in the same way
  autoImieNazwiskoRachunku: false, // the holder follows from the names
  osoba_zglaszajaca_rachunek: unset.text,
  rachunekInput: '',
  iban_kraj: '',
  iban_waluta: '',
  SWIFTInput: '',
  posiadaczRachunkuInput: '',
  aktywnyPrzelew: unset.flag, // a transfer form is printed with the return
  kdr: 0, // who holds the card: 0 nobody, 1 the taxpayer, 2 the spouse, 3 both
  ostatniKDR: 0,
  ostatniZwrot: 0,
  ostatniUS: 0,
});

/** The prepared return of the state, and figures carried along. */
export const preparedReturnMembers = () => ({
  // import it; pages store a tick, the server a number
  twojEpitPodatnikCheck: unset.tick,
  twojEpitMalzonekCheck: unset.tick,
  twojEpitError: unset.text, // of the last import
  twojEpitLoginData: unset.any,
  showTwojEpit: unset.flag,
  stopaProcentowa: unset.number,
  bm: unset.number,
});
