import { unset } from '../unset';

/** Values behind the computed members, and incomes that pages show; never written. */
export const displayMembers = () => ({
  _przychPIT8C_F: 0,
  _przychPITZG: 0,
  _kosztPITZG: 0,

  // Incomes by field
  _dochodStosPracy: 0, // field 31
  _dochodStosPracyDo26Roku: 0, // field 38
  _dochStosPracyEmeryt: 0, // field 45
  _dochodEmeryturyZagr: 0, // field 51
  _dochodDzialOsobista: 0, // field 56
  _dochodUmZlec: 0, // field 60
  _dochodUmZlecDo26Roku: 0, // field 64
  _dochUmZlecEmeryt: 0, // field 68
  _dochodPrawaAutorArt22: 0, // field 71
  _dochodPraktyki: 0, // field 76
  _dochodPraktykiDo26Roku: unset.number, // field 79
  _dochMacierz: 0, // field 82
  _dochMacierzDo26Roku: 0, // field 85
  _dochMacierzEmeryt: 0, // field 88
  _dochodInneZrodla: 0, // field 92
  _przychArt20Suma: 0, // field 105
  _przychStosPracyIUmowyZleceniaDo26RokuLimit: 0, // field 109
  _przychStosPracyIUmowyZleceniaPolskiLadLimit: 0, // field 114
  _dochodRolnSpoldz: 0,
  _dochodCzynSpol: 0,
  _dochodFGSP: 0,
  _dochodUmAktywiz: 0,
  _dochodAresztSkaz: 0,
});

/** Working copy of the return's minors' income; never written. */
export const minorsCopyMembers = () => ({
  _pitmKomu: 0,
  _pitm_renty_krajowe_i_zagraniczne: 0 as number | boolean,
  _pitm_kwota_przychod_z_rent: 0,
  _pitm_kwota_zaliczki_z_rent: 0,
  _pitm_najem_i_dzierzawa: 0 as number | boolean,
  _pitm_kwota_przychodu_z_najmu: 0,
  _pitm_kwota_kosztow_przychodu_z_najmu: 0,
  _pitm_kwota_zaliczki_z_najmu: 0,
  _pitm_prawa_majatkowe: 0 as number | boolean,
  _pitm_kwota_przychodu_z_praw_majatkowych: 0,
  _pitm_kwota_kosztow_przychodu_z_praw_majatkowych: 0,
  _pitm_kwota_zaliczki_z_praw_majatkowych: 0,
  _pitm_inne_zrodla: 0 as number | boolean,
  _pitm_kwota_przychodu_z_innych_zrodel: 0,
  _pitm_kwota_kosztow_przychodu_z_innych_zrodel: 0,
  _pitm_kwota_zaliczki_z_inne_zrodla: 0,
});
