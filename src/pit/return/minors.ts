import { unset } from '../unset';

/** Income of minor children (PIT/M). */
export const minorsMembers = () => ({
  dochody_maloletnich: false,
  pitmKomu: 0, // whose income it raises: 1 both parents', 2 the taxpayer's, 3 the spouse's, -1 nobody's
  pitm_renty_krajowe_i_zagraniczne: unset.flag,
  pitm_kwota_przychod_z_rent: 0,
  pitm_kwota_zaliczki_z_rent: 0,
  pitm_najem_i_dzierzawa: unset.flag,
  pitm_kwota_przychodu_z_najmu: 0,
  pitm_kwota_kosztow_przychodu_z_najmu: 0,
  pitm_kwota_zaliczki_z_najmu: 0,
  pitm_prawa_majatkowe: unset.flag,
  pitm_kwota_przychodu_z_praw_majatkowych: 0,
  pitm_kwota_kosztow_przychodu_z_praw_majatkowych: 0,
  pitm_kwota_zaliczki_z_praw_majatkowych: 0,
  pitm_inne_zrodla: unset.flag,
  pitm_kwota_przychodu_z_innych_zrodel: 0,
  pitm_kwota_kosztow_przychodu_z_innych_zrodel: 0,
  pitm_kwota_zaliczki_z_inne_zrodla: 0,

  // As computed
  pitmRentyDochod: 0,
  pitmNajemDochod: 0,
  pitmNajemStrata: 0,
  pitmMajatkoweDochod: 0,
  pitmMajatkoweStrata: 0,
  pitmInneDochod: 0,
  pitmInneStrata: 0,
  pitmRazemPrzychod: 0,
  pitmRazemKoszt: 0,
  pitmRazemDochod: 0,
  pitmRazemZaliczki: 0,
  renty_krajowe_i_zagraniczne: 0,
  najem_i_dzierzawa: 0,
  prawa_majatkowe: 0,
  inne_zrodla: 0,
});
