/** Exempt income, losses of past years, minors' income and the reductions of a loss. */
export const exemptionMembers = () => ({
  dochodZwolnionyOdPodatkuArt21Ust1Pkt53a: 0, // entered as exempt in special economic zones (years up to 2021)
  dochodZwolnionyOdPodatkuArt21Ust1Pkt53a__Dekl: 0,
  dodatkowaObnizka24_01_1995: 0, // entered as exempt under art. 21 sec. 1 item 63a
  dodatkowaObnizka24_01_1995__dekl: 0,
  dochodZwolnionyOdPodatkuStrefyEkonom: 0, // entered as the additional reduction
  dochodZwolnionyOdPodatkuStrefyEkonom__dekl: 0,
  stratyZLatUbieglych: 0,
  stratyZLatUbieglych__Dekl: 0,
  dochodPoOdliczeniu: 0, // income after social contributions
  pitmKwotaDochodu: 0, // minors' income
  pitmKwotaZaliczki: 0, // minors' advances
  kwotyZmniejszenieStratyDzialGosp: 0, // reduces the business loss
  kwotyZmniejszenieStratyRolSpec: 0, // reduces the loss of special agricultural production
  kwotyStratyDzialGospPoZmniejsz: 0,
  kwotyStratyRolSpecPoZmniejsz: 0,
});

/** Foreign income (PIT/ZG) and the exemption of those who start a business (PIT/Z). */
export const foreignAndNewBusinessMembers = () => ({
  pitzgSumaDochod8: 0, // income exempt with progression
  pitzgSumaDochod9: 0, // income with proportional deduction
  pitzgSumaPodatek: 0,
  pitzgSumaPodatekLimit: 0,
  pitzgSumaPodatekCalosc: 0,
  pitz_dochody_dzialanosc_nie_objeta_zwolnieniem: 0, // business that the exemption does not cover
  pitz_koszty_uzyskania_przychodu_dzialalnosc_nie_objeta: 0,
  pitz_dochody_dzialanosc_objeta_zwolnieniem: 0, // business that it covers
  pitz_koszty_uzyskania_przychodu_dzialalnosc_objeta: 0,
  pitz_kwota_ustawa: 0, // income of art. 44 sec. 7a less 20%
  pitz_rok_zwolnienia: '', // year of the exemption
  pitzNieObjetaDochod: 0,
  pitzNieObjetaStrata: 0,
  pitzObjetaDochod: 0,
  pitzObjetaStrata: 0,
  pitzStrataPoDoliczeniu: 0,
  pitzDochodPodlegajacyDoliczeniu: 0,
  pitzDochodPoDoliczeniu: 0,
});
