import { unset } from '../unset';

/** Employment and other income of a PIT-11, with the field numbers of the form used from 2022. */
export const pit11Members = () => ({
  stosunek_pracy: unset.text, // "1" one employment, "2" several, "3" one with commuting, "4" several with commuting
  stosunek_pracy_wpisany: unset.text, // the same as entered, where the person's answers have put another one there
  stosunek_pracy_nadany: unset.text, // the one that they have put there
  przychStosPracy: 0, // field 29
  kosztStosPracy: 0, // field 30
  zalStosPracy: 0, // field 33
  przychStosPracyArt22: 0, // field 34
  kosztStosPracyArt22: 0, // field 35
  przychStosPracyDo26Roku: 0, // field 36
  kosztStosPracyDo26Roku: 0, // field 37
  przychStosPracyArt22Do26Roku: 0, // field 41
  kosztStosPracyArt22Do26Roku: 0, // field 42
  zalStosPracyDo26Roku: 0, // field 40
  przychStosPracyEmeryt: 0, // field 43
  kosztStosPracyEmeryt: 0, // field 44
  zalStosPracyEmeryt: 0, // field 47
  przychStosPracyArt22Emeryt: 0, // field 48
  kosztStosPracyArt22Emeryt: 0, // field 49
  dochZwol1Emeryt: 0,
  przychEmeryturyZagr: 0, // field 50
  zalEmeryturyZagr: 0, // field 53
  przychDzialOsobista: 0, // field 54
  kosztDzialOsobista: 0, // field 55
  zalDzialOsobista: 0, // field 57
  przychUmZlec: 0, // field 58
  kosztUmZlec: 0, // field 59
  zalUmZlec: 0, // field 61
  przychUmZlecDo26Roku: 0, // field 62
  kosztUmZlecDo26Roku: 0, // field 63
  zalUmZlecDo26Roku: 0, // field 65
  przychUmZlecEmeryt: 0, // field 66
  kosztUmZlecEmeryt: 0, // field 67
  zalUmZlecEmeryt: 0, // field 69
  przychUmZleca: 0,
  przychPrawaAutor: 0, // field 70
  przychPrawaAutorArt22: 0, // field 73
  kosztPrawaAutor: 0, // field 74
  kosztPrawaAutorArt22: 0,
  zalPrawaAutor: 0, // field 72
  przychPraktyki: 0, // field 75
  zalPraktyki: 0, // field 77
  przychPraktykiDo26Roku: 0, // field 78
  zalPraktykiDo26Roku: 0, // field 80
  przychMacierz: 0, // field 81
  zalMacierz: 0, // field 83
  przychMacierzDo26Roku: 0, // field 84
  zalMacierzDo26Roku: 0, // field 86
  przychMacierzEmeryt: 0, // field 87
  zalMacierzEmeryt: 0, // field 89
  przychInneZrodla: 0, // field 90
  kosztInneZrodla: 0, // field 91
  zalInneZrodla: 0, // field 94
  przychStypendium: 0, // field 106, scholarship
  przychInwalidztwo: 0, // field 107
  przychPomocBezzwrotna: 0, // field 108
  przychUmAktywiz: 0,
  kosztUmAktywiz: 0,
  zalUmAktywiz: 0,
  skladkiCzlonkowskie: 0, // field 123, trade-union dues
  bilety_imienne: 0, // commuting tickets, from the optimiser
  dodatek_za_rozlake: unset.flag, // separation allowance, from the optimiser
  przychStosPracyIUmowyZlecenia: 0,
});

/** Exempt revenue and the marks of reliefs. */
export const exemptMembers = () => ({
  przychStosPracyDo26RokuLimit: 0, // field 110
  przychUmZlecDo26RokuLimit: 0, // field 111
  przychPraktykiDo26RokuLimit: 0, // field 112
  przychMacierzDo26RokuLimit: 0, // field 113
  przychStosPracyPolskiLadLimit: 0, // field 115
  przychUmZlecPolskiLadLimit: 0, // field 116
  przychMacierzPolskiLadLimit: 0, // field 117
  przychMacierzPolskiLadUst152Limit: 0,
  przychMacierzPolskiLadUst153Limit: 0,
  przychMacierzPolskiLadUst154Limit: 0,
  przychDzialGospLimit: 0,
  ulgaNaPowrot: false, // field 118
  ulga4Plus: false, // field 119
  ulgaEmeryt: false, // field 120
  sumuj85528Zagraniczne: true, // counts towards the common limit of exemptions
  pracaZdalnie: false, // made by the page of remote work

  // Its sections that hold amounts
  pracaDo26Zdalnie: false,
  pracaEmerytZdalnie: false,
  dzialOsobistaZdalnie: false,
  zlecenieZdalnie: false,
  zlecenie26Zdalnie: false,
  zlecenieEmerytZdalnie: false,
});

/** Contributions and pensions. */
export const contributionAndPensionMembers = () => ({
  skladkiSpol: 0, // field 95
  skladkiSpolDo26Roku: 0, // field 96
  skladkiSpolDo26RokuLimit: 0, // field 97
  skladkiZdrow: 0, // field 122
  skladkiZdrowZaplacone: 0, // as paid; the deductible part is 7.75/9 of it
  skladkiZdrowDo26Roku: 0,
  skladkiZdrowDo26RokuLimit: 0,
  pit40a11a: unset.number, // 1 PIT-40A, 2 PIT-11A
  emerytury_zaliczka: 0,
});
