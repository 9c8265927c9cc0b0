/** Income from qualified intellectual property taxed at 5% (PIT/IP). */
export const ipBoxMembers = () => ({
  dochody_z_praw_kwalifikowanych: 0, // from 2023
  dochody_z_praw_kwalifikowanych_auto: true, // it follows from revenue and costs
  liczba_patentow_ip_box: 0, // patents
  prawo_ochronne_ip_box: 0, // utility models
  prawo_rejestracja_ip_box: 0, // industrial designs
  prawo_rejestracja_topografia_ip_box: 0, // topographies of integrated circuits
  dodatkowe_prawo_ip_box: 0, // additional protection of medicines and plant-protection products
  prawo_lecznictwo_ip_box: 0, // medicinal products
  wylaczne_prawo_ip_box: 0, // plant varieties
  autorskie_prawo_ip_box: 0, // computer programs
  ekspektatywa_ip_box: 0, // expectancies
  dochod_z_kwalifikowanego_prawa_ip_box: false, // computed for one kind or group of products
  przychody_z_kwalifikowanych_praw_ip_box: 0,
  koszty_z_kwalifikowanych_praw_ip_box: 0,
  dochod_z_kwalifikowanych_praw_ip_box: 0, // computed under art. 30ca sec. 4
  strata_z_praw_ip_box: 0,
  dochod_5_proc_ip_box: 0, // taxed at 5%, with the exemption of art. 44 sec. 7a
  dochNiepod5IPBoxArt44Ust7a: 0, // not taxed at 5%, with the same exemption
  doliczenia_do_podatku_ip_box: 0,
  odliczenia_od_podatku_ip_box: 0,
  rok_pit_ip: 0, // year of the PIT/IP of the exempt year; 0 none
  dochod_7a_ip_box: 0, // 20% of the income in it
  dochod_63a_ip_box: 0,
  dochNiepod5IPBoxZwol63a: 0,
  dochod_63b_ip_box: 0,
  dochNiepod5IPBoxZwol63b: 0,
  podatek5IPBox: 0,
});

/** Members that the IP box page adds. */
export interface IpBoxByPage {
  /** The groups of the page that the person has closed. */
  _closedGroups?: Set<number>;
  /** Deduction for research and development. */
  odliczeniePITIPBR?: number;
}
