import { unset } from '../unset';

/** Deductions and reliefs. */
export const deductionMembers = () => ({
  PITO: 0,
  odliczenieNabycieTerminala: 0, // payment terminal
  odliczenieNabycieTerminalaLimitType: 0, // kind for `limitUlgaTerminal` of `pit/limits`; 0 none chosen
  odliczenieSkladkiCzlonkowskiePIT11: 0, // trade-union dues in PIT-11 forms
  odliczenieSkladkiCzlonkowskie: 0, // trade-union dues
  darowiznyLimitowane: 0, // within 6% of the income
  darowiznyLimitowane_b: 0,
  darowiznyLimitowane_c: 0,
  darowiznyLimitowane_d: 0,
  darowiznyLimitowane_e: 0,
  darowiznyNieLimitowane: 0,
  odliczeniaOdDochoduPITO: 0,
  odliczeniaOdPodatkuPITO: 0,
  ulgaNaDzieci: 0, // the part that the tax covers
  ulgaNaDzieciBezOgr: 0, // the relief due, covered or not
  wydatkiInternet: 0,
  wydatkiRehabilitacyjne: 0,
  ulga_termo: 0,
  ulga_termo__dekl: 0,
  kwota_niezaleznie_pobrane_swiadczenia: 0, // benefits received unduly and paid back
  kwota_niezaleznie_pobrane_swiadczenia__dekl: 0,
  kwota_nowe_technologie: 0,
  kwota_nowe_technologie__dekl: 0,
  ikze: 0,
  ikze__dekl: 0,
  kwota_innej_ulgi_od_dochodu: 0,
  kwota_innej_ulgi_od_dochodu__dekl: 0,
  ulga_wyszkolenie_uczniow: 0,
  ulga_wyszkolenie_uczniow__dekl: 0,
  umowa_aktywizacyjna: 0,
  umowa_aktywizacyjna__dekl: 0,
  kwota_ulgi_art27: 0, // abolition relief
  kwota_ulgi_art27_wpisane: unset.number, // what somebody has typed for it
  kwota_ulgi_art27__dekl: 0,
  kwota_innej_ulgi_od_podatku: 0,
  kwota_innej_ulgi_od_podatku__dekl: 0,
});

/** Expenses that only the page of the relief adds. */
export interface DeductionsByPage {
  odliczenieZabytki?: number;
  /** The price of a monument, of which more is deducted than of works. */
  odliczenieZabytkiZakup?: number;
  /** What earlier returns have deducted of insulation: the limit is that of all years. */
  ulga_termo_wczesniej?: number;
  odliczenieNabycieAkcji?: number;
  odliczenieKosztNowyProdukt?: number;
  odliczenieZwiekPrzychSprzed?: number;
  odliczenieDzialSportKult?: number;
  odliczenieRobotyzacja?: number;
}
