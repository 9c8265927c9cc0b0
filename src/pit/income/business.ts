import { unset } from '../unset';

/** Business, partnership and special agricultural production. */
export const businessMembers = () => ({
  przychDzialGosp: 0, // of a partnership the person's share
  kosztDzialGosp: 0,
  dochod_strata: 0,
  przychody_spolka: 0, // of the whole partnership
  koszty_spolka: 0,
  dochod_strata_spolka: 0,
  przychSpecjalnaRolna: 0,
  kosztSpecjalnaRolna: 0,
  zalSpecjalnaRolna: 0, // advances due
  zaliczki_odprowadzone: 0, // advances paid
  rolNr: unset.text, // kind of production
  rolNrDzialu: unset.text,
  rolRozmiar: 0, // size in the unit of the kind
  _dochod_strata: 0,
  _dochod_strata_spolka: 0,
});

/** Lump-sum revenue by rate: business, "s_" the partnership's, art. 17. */
export const lumpSumMembers = () => ({
  dzial_3: unset.number,
  dzial_55: unset.number,
  dzial_85: unset.number,
  dzial_85125: 0, // 8.5%, above the limit 12.5%
  dzial_10: unset.number,
  dzial_12: 0,
  dzial_125: unset.number,
  dzial_14: 0,
  dzial_15: unset.number,
  dzial_17: unset.number,
  dzial_20: unset.number,
  s_dzial_3: unset.number,
  s_dzial_55: unset.number,
  s_dzial_85: unset.number,
  s_dzial_85125: 0,
  s_dzial_10: unset.number,
  s_dzial_12: 0,
  s_dzial_14: 0,
  s_dzial_15: unset.number,
  s_dzial_17: unset.number,
  s_dzial_20: unset.number,

  // Art. 17
  cbxArt17: false, // revenue set by the tax authority is entered
  art17_3: 0,
  art17_55: 0,
  art17_85: 0,
  art17_125: 0,
  art17_10: 0,
  art17_12: 0,
  art17_14: 0,
  art17_15: 0,
  art17_17: 0,
  art17_20: 0,
  s_art17_3: 0,
  s_art17_55: 0,
  s_art17_85: 0,
  s_art17_125: 0,
  s_art17_10: 0,
  s_art17_12: 0,
  s_art17_14: 0,
  s_art17_15: 0,
  s_art17_17: 0,

  // Rent and food products
  najem_85: 0, // split into 8.5% and 12.5% by the computation
  najem_85_malzonek: 0,
  spozyw_2: unset.number,
  przychPrzetwProdukty: unset.number, // on the scale
});

/** Rent, unregistered activity and other sources. */
export const otherSourceMembers = () => ({
  przychNajem: 0,
  kosztNajem: 0,
  przychNierej: 0,
  kosztNierej: 0,
  przychNierejAcceptLimit: false, // the limit of the revenue is confirmed (from 2023)
  pit36: unset.flag, // asks for a PIT-36 in place of a PIT-37
  wplacone_zaliczki: 0,
});
