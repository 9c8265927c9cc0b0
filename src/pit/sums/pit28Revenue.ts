/** Lump-sum revenue by rate and source: business, partnership, rent, food products, all together, art. 17. */
export const pit28RevenueMembers = () => ({
  kwota_pitd_odsetki_pit28: 0, // interest of a housing loan

  // Business
  dzial_3_28: 0,
  dzial_55_28: 0,
  dzial_85_28: 0,
  dzial_10_28: 0,
  dzial_12_28: 0,
  dzial_14_28: 0,
  dzial_125_28: 0,
  dzial_15_28: 0,
  dzial_17_28: 0,
  dzial_20_28: 0,
  dzial_85125_28: 0, // 8.5%, above the limit 12.5%
  dzialSpolki_85125_28: 0,
  sumDzial_28: 0,

  // Partnership
  dzialSpolki_3_28: 0,
  dzialSpolki_55_28: 0,
  dzialSpolki_85_28: 0,
  dzialSpolki_10_28: 0,
  dzialSpolki_125_28: 0,
  dzialSpolki_15_28: 0,
  dzialSpolki_17_28: 0,
  dzialSpolki_20_28: 0,
  sumDzialSpolki_28: 0,

  // Rent and food products
  najem_85_28: 0,
  najem_85_28_malzonek: 0, // the spouse's revenue at 8.5% that counts against the common limit
  dzialGosp_85_28_malzonek: 0, // the same for business while it has a limit of its own
  najem_125_28: 0,
  spozyw_2_28: 0,
  sumNajem_28: 0,

  // All sources
  sum_2_28: 0,
  sum_3_28: 0,
  sum_55_28: 0,
  sum_85_28: 0,
  sum_10_28: 0,
  sum_125_28: 0,
  sum_15_28: 0,
  sum_17_28: 0,
  sum_20_28: 0,
  sumSum_28: 0,

  // Art. 17
  art17_2_28: 0,
  art17_3_28: 0,
  art17_55_28: 0,
  art17_85_28: 0,
  art17_125_28: 0,
  art17_10_28: 0,
  art17_15_28: 0,
  art17_17_28: 0,
  art17_20_28: 0,
  sumArt17_28: 0,
});

/** Shares of the lump-sum revenue by rate, in per cent. */
export const pit28ShareMembers = () => ({
  udzial1_2_28: 0,
  udzial1_3_28: 0,
  udzial1_55_28: 0,
  udzial1_85_28: 0,
  udzial1_125_28: 0,
  udzial1_10_28: 0,
  udzial1_15_28: 0,
  udzial1_17_28: 0,
  udzial1_20_28: 0,
  udzial1_12_28: 0,
  udzial1_14_28: 0,
  udzial2_2_28: 0,
  udzial2_3_28: 0,
  udzial2_55_28: 0,
  udzial2_85_28: 0,
  udzial2_125_28: 0,
  udzial2_10_28: 0,
  udzial2_15_28: 0,
  udzial2_17_28: 0,
  udzial2_20_28: 0,
  udzial2_12_28: 0,
  udzial2_14_28: 0,
});
