import { SimpleCollection } from '#data/SimpleCollection';
import { unset } from '../unset';

/** Foreign income. */
export const foreignMembers = () => ({
  pitzg_panstwo_kod: unset.text, // country of the income
  pitzg_podwojne_opodatkowanie: 0, // 0 none, 1 exemption with progression, 2 proportional deduction

  // Groups that are open on the page
  pitzg_praca: false,
  pitzg_pozarolnicza: false,
  pitzg_osobiscie: false,
  pitzg_najem: false,
  pitzg_autorskie: false,
  pitzg_inne_zrodla: false,
  pitzg_autorskie_art22: 0 as number | boolean,

  // Income exempt with progression
  pitzg_dochod_8_praca: 0,
  pitzg_dochod_8_osobiscie: 0,
  pitzg_dochod_8_najem: 0,
  pitzg_dochod_8_autorskie: 0,
  pitzg_dochod_8_inne: 0,
  pitzg_dochod_8_pozarolnicza: 0,
  pitzg_przychod_8_pozarolnicza: 0,

  // Income with proportional deduction
  pitzg_dochod_9_praca: 0,
  pitzg_dochod_9_Do26Roku: 0,
  pitzg_dochod_9_osobiscie: 0,
  pitzg_dochod_9_najem: 0,
  pitzg_dochod_9_autorskie: 0,
  pitzg_dochod_9_inne: 0,
  pitzg_dochod_9_pozarolnicza: 0,
  pitzg_dochod_pit36l: 0, // business at the linear rate

  // Tax paid abroad
  pitzg_podatek_praca: 0,
  pitzg_podatek_pozarolnicza: 0,
  pitzg_podatek_osobiscie: 0,
  pitzg_podatek_najem: 0,
  pitzg_podatek_autorskie: 0,
  pitzg_podatek_inne: 0,
  pitzg_podatek_pit36l: unset.number,

  // Sale of real estate abroad
  pitzg_pit39_przychod: 0,
  pitzg_pit39_koszt: 0,
  pitzg_pit39_amortyzacja: 0,

  // Payments of foreign employment
  pitzg_panstwo_kod_wyplaty: unset.text, // country that they were entered for
  wyplatyZagranica: new SimpleCollection(),
  wyplatyZagranicaArt22: new SimpleCollection(),
  wyplatyZagranica26Lat: new SimpleCollection(),
  wyplatyZagranica26LatArt22: new SimpleCollection(),
  dietyZagraniczne: unset.flag, // the revenue follows from them
  _calculated: undefined as Record<string, number> | undefined, // what they came to last, by the members that got it

  // Capital income
  przychodTyp: unset.any,
  stawka_podatku_podwojne: unset.number, // treaty rate in per cent
  _stawka_podatku_podwojne: unset.number, // the person's rate while the page is open
  _pitzg_podatek_inne: 0,

  // Carried along
  wyborZagrniczne: 0,
  metodaObliczania: 0,
  wyborPozostale: 0,
  wyborPIT28: 0,
});
