/** Deductions from lump-sum revenue and the bases by rate; "zm" a reduction for bad debts, "zw" an increase, "sum" the result. */
export const pit28BaseMembers = () => ({
  przychodPoOdliczeniach_28: 0,
  przychodPoOdliczeniuOdsetek_28: 0,
  odliczeniaOgolem_28: 0,

  // Deductions due
  przyslugujaceOdliczenia_2_28: 0,
  przyslugujaceOdliczenia_3_28: 0,
  przyslugujaceOdliczenia_55_28: 0,
  przyslugujaceOdliczenia_85_28: 0,
  przyslugujaceOdliczenia_125_28: 0,
  przyslugujaceOdliczenia_10_28: 0,
  przyslugujaceOdliczenia_15_28: 0,
  przyslugujaceOdliczenia_17_28: 0,
  przyslugujaceOdliczenia_20_28: 0,
  przyslugujaceOdliczenia_art17_28: 0,

  // Bases
  podstawaOpod_2_28: 0,
  podstawaOpod_3_28: 0,
  podstawaOpod_55_28: 0,
  podstawaOpod_85_28: 0,
  podstawaOpod_125_28: 0,
  podstawaOpod_10_28: 0,
  podstawaOpod_15_28: 0,
  podstawaOpod_17_28: 0,
  podstawaOpod_20_28: 0,

  // Bad debts that reduce them
  pitwz_3_28zm: 0,
  pitwz_55_28zm: 0,
  pitwz_85_28zm: 0,
  pitwz_10_28zm: 0,
  pitwz_125_28zm: 0,
  pitwz_15_28zm: 0,
  pitwz_17_28zm: 0,
  pitwz_20_28zm: 0,
  podstawaOpod_3_28zm: 0,
  podstawaOpod_55_28zm: 0,
  podstawaOpod_85_28zm: 0,
  podstawaOpod_10_28zm: 0,
  podstawaOpod_125_28zm: 0,
  podstawaOpod_15_28zm: 0,
  podstawaOpod_17_28zm: 0,
  podstawaOpod_20_28zm: 0,

  // Bad debts that increase them
  pitwz_3_28zw: 0,
  pitwz_55_28zw: 0,
  pitwz_85_28zw: 0,
  pitwz_10_28zw: 0,
  pitwz_125_28zw: 0,
  pitwz_15_28zw: 0,
  pitwz_17_28zw: 0,
  pitwz_20_28zw: 0,
  podstawaOpod_3_28zw: 0,
  podstawaOpod_55_28zw: 0,
  podstawaOpod_85_28zw: 0,
  podstawaOpod_10_28zw: 0,
  podstawaOpod_125_28zw: 0,
  podstawaOpod_15_28zw: 0,
  podstawaOpod_17_28zw: 0,
  podstawaOpod_20_28zw: 0,

  // Resulting bases
  podstawaOpod_3_28sum: 0,
  podstawaOpod_55_28sum: 0,
  podstawaOpod_85_28sum: 0,
  podstawaOpod_10_28sum: 0,
  podstawaOpod_125_28sum: 0,
  podstawaOpod_15_28sum: 0,
  podstawaOpod_17_28sum: 0,
  podstawaOpod_20_28sum: 0,
  podstawaOpod_art17_28: 0,
  lacznaKwotaPrzychPoOdliczeniach_28: 0,
});

/** Lump-sum tax, its payment and annexes. */
export const pit28TaxMembers = () => ({
  ryczalt_3_28: 0,
  ryczalt_2_28: 0,
  ryczalt_55_28: 0,
  ryczalt_85_28: 0,
  ryczalt_125_28: 0,
  ryczalt_10_28: 0,
  ryczalt_15_28: 0,
  ryczalt_17_28: 0,
  ryczalt_20_28: 0,
  ryczalt_art17_28: 0,
  ryczaltOdPrzychEwid_28: 0,
  doliczDoRycz_28: 0, // additions to the lump sum
  podZaGranica_28: 0, // tax paid abroad
  rokNalezRyczZwol20_28: '', // year of the 20% due below
  nalezRyczZwol20_28: 0, // 20% of the lump sum of an exempt year
  zwolnienieArt21_28: 3,
  wplaconyRyczalt_28: 0, // lump sum paid
  kwotaDoZaplaty_28: 0,
  nadplata_28: 0,
  sumaRycz_28: 0,
  liczbaPIT28A: 0,
  liczbaPIT28B: 0,
  metodaUstaleniaCenyTrans: '',

  // Art. 17, partnership
  art17Spolki_3_28: 0,
  art17Spolki_55_28: 0,
  art17Spolki_85_28: 0,
  art17Spolki_10_28: 0,
  art17Spolki_125_28: 0,
  art17Spolki_15_28: 0,
  art17Spolki_17_28: 0,
  art17Spolki_20_28: 0,
  autowplaconyRyczalt_28: false, // the lump sum paid is the sum of the monthly amounts due
  sumUdzialyPIT28: 100,
});
