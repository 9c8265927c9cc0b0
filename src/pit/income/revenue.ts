/** The members in which entries hold what was earned. `incomeKinds` says which of them a kind has. */

/** Of work, by contract and by age. */
export const OF_WORK = [
  'przychStosPracy',
  'przychStosPracyArt22',
  'przychStosPracyDo26Roku',
  'przychStosPracyArt22Do26Roku',
  'przychStosPracyEmeryt',
  'przychDzialOsobista',
  'przychUmZlec',
  'przychUmZlecDo26Roku',
  'przychUmZlecEmeryt',
] as const;

/** What payers report of a taxed source. */
export const PAID = [
  ...OF_WORK,
  'przychStosPracyArt22Emeryt',
  'przychEmeryturyZagr',
  'przychPrawaAutor',
  'przychPrawaAutorArt22',
  'przychPraktyki',
  'przychPraktykiDo26Roku',
  'przychMacierz',
  'przychMacierzDo26Roku',
  'przychMacierzEmeryt',
  'przychInneZrodla',
  'przychArt20_1',
  'przychArt20_2',
  'przychArt20_3',
  'przychArt20_4',
  'przychStypendium',
  // Until 2018
  'przychRolnSpoldz',
  'przychAresztSkaz',
  'przychFGSP',
  'przychCzynSpol',
  'przychUmAktywiz',
] as const;

/** What payers left untaxed, as the exemptions with a common yearly limit cover it. */
export const LEFT_UNTAXED = [
  'przychStosPracyDo26RokuLimit',
  'przychUmZlecDo26RokuLimit',
  'przychPraktykiDo26RokuLimit',
  'przychMacierzDo26RokuLimit',
  'przychStosPracyPolskiLadLimit',
  'przychUmZlecPolskiLadLimit',
  'przychMacierzPolskiLadLimit',
  'przychMacierzPolskiLadUst152Limit',
  'przychMacierzPolskiLadUst153Limit',
  'przychMacierzPolskiLadUst154Limit',
] as const;

/** Earned abroad, where the tax paid there is deducted. */
export const PAID_ABROAD = [
  ...OF_WORK,
  'przychDzialGosp',
  'przychNajem',
  'przychPrawaAutor',
  'przychPrawaAutorArt22',
  'przychInneZrodla',
] as const;

/** Incomes from abroad that only raise the rate for the rest; nobody is asked for their revenue. */
export const EXEMPT_ABROAD = [
  'pitzg_dochod_8_praca',
  'pitzg_dochod_8_osobiscie',
  'pitzg_dochod_8_najem',
  'pitzg_dochod_8_autorskie',
  'pitzg_dochod_8_inne',
  'pitzg_dochod_8_pozarolnicza',
] as const;

/** Under the lump sum, by rate: of a business, of a whole partnership, and what the tax office found unrecorded of either. */
export const OF_BUSINESS = [
  'dzial_3',
  'dzial_55',
  'dzial_85',
  'dzial_85125',
  'dzial_10',
  'dzial_12',
  'dzial_125',
  'dzial_14',
  'dzial_15',
  'dzial_17',
  'dzial_20',
] as const;
export const OF_PARTNERSHIP = [
  's_dzial_3',
  's_dzial_55',
  's_dzial_85',
  's_dzial_85125',
  's_dzial_10',
  's_dzial_12',
  's_dzial_14',
  's_dzial_15',
  's_dzial_17',
  's_dzial_20',
] as const;
export const UNRECORDED = [
  'art17_3',
  'art17_55',
  'art17_85',
  'art17_125',
  'art17_10',
  'art17_12',
  'art17_14',
  'art17_15',
  'art17_17',
  'art17_20',
] as const;
export const UNRECORDED_OF_PARTNERSHIP = [
  's_art17_3',
  's_art17_55',
  's_art17_85',
  's_art17_125',
  's_art17_10',
  's_art17_12',
  's_art17_14',
  's_art17_15',
  's_art17_17',
  's_art17_20',
] as const;
export const SUBSIDIES = [
  'dotacja_2',
  'dotacja_3',
  'dotacja_55',
  'dotacja_85',
  'dotacja_85_najem',
  'dotacja_10',
  'dotacja_12',
  'dotacja_125',
  'dotacja_125_najem',
  'dotacja_14',
  'dotacja_15',
  'dotacja_17',
] as const;
