import { unset } from '../unset';

/** Relief for bad debts (PIT/WZ): claims "Wierz" and debts "Dlug" that reduce or increase the base or the loss. */
export const badDebtMembers = () => ({
  pitwzWierzZmniejszPodst: 0,
  pitwzWierzZmniejszPodstNastRok: 0,
  pitwzWierzZwiekszStrate: 0,
  pitwzDlugZwiekszPodst: 0,
  pitwzDlugiZmniejszStrate: 0,
  pitwzWierzZwiekszPodst: 0,
  pitwzWierzZmniejszStrate: 0,
  pitwzDlugZmniejszPodst: 0,
  pitwzDlugZmniejszPodstNastRok: 0,
  pitwzDlugZwiekszStrate: 0,
  pitwzZmniejszStrateDzialGosp: 0,
  pitwzZwiekszStrateDzialGosp: 0,
  pitwzZmniejszStrateSpecjalnaRolna: 0,
  pitwzZwiekszStrateSpecjalnaRolna: 0,
  pitwzZmniejszStrateProdRoslZwierz: 0,
  pitwzZwiekszStrateProdRoslZwierz: 0,
  sumaDzialGospZmniejszPodst: 0,
  sumaDzialGospZwiekszPodst: 0,
  sumaSpecjalnaRolnaZmniejszPodst: 0,
  sumaSpecjalnaRolnaZwiekszPodst: 0,
  sumaProdRoslZwierzZmniejszPodst: 0,
  sumaProdRoslZwierzZwiekszPodst: 0,
  pitwzZobowWierzytelnosciZwiekszPodst: 0,
  pitwzZobowWierzytelnosciZmniejszPodst: 0,
  rezygnuje_uproszczone: unset.flag, // resigns from simplified advances
  sprawozdanie_APAP: unset.flag,
  pitwzZmniejszPodstSuma: 0,
  pitwzZwiekszPodstSuma: 0,
  darowizny_covid: 0,
  darowizny_tablety: 0,
  skladkiSpolUjeteWKosztach: 0, // social contributions that are among the costs already
  tytul_doliczenia_podatku_zwrot_skladki: unset.text,

  // The same amounts for PIT/IP
  pitipWierzZwiekszStrate: 0,
  pitipDlugiZmniejszStrate: 0,
  pitipWierzZmniejszStrate: 0,
  pitipDlugZwiekszStrate: 0,
  pitipWierzZmniejszPodst: 0,
  pitipDlugZwiekszPodst: 0,
  pitipWierzZwiekszPodst: 0,
  pitipDlugZmniejszPodst: 0,
  pitipWierzZmniejszPodstNastRok: 0,
  pitipDlugZmniejszPodstNastRok: 0,

  // Intellectual property and IKZE
  podstawaIPBox: 0,
  podatek5IPBoxPrzedDolicz: 0,
  czyDzialalnosc: false, // runs a business without income: the higher IKZE limit
});

/** Bad debts of the PIT/IP annex. */
export const ipBadDebtMembers = () => ({
  pitipZwiekszStrate: 0,
  pitipZmniejszStrate: 0,
  pitipZobowWierzytelnosciZwiekszPodst: 0,
  pitipZobowWierzytelnosciZmniejszPodst: 0,
  pitip_nieodliczone_poprz_lata__dekl: 0,
  pitip_nieodliczone_poprz_lata: 0, // bad debts of past years not deducted yet
});
