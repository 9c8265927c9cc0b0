import { unset } from '../unset';

/** Capital income and virtual currencies. */
export const capitalMembers = () => ({
  przychPIT8C_E: 0, // revenue of part D of the PIT-8C
  kosztPIT8C_E: 0,
  kosztNiewykazanyPIT8C_E: 0, // costs that the PIT-8C does not show
  kosztPIT8C_F: 0, // costs of part E, or of foreign capital income
  wersja_pit8c: '2',
  pitzg_dochod_pit38: 0, // foreign capital income
  przychKrypto: unset.number,
  stawka_podatku_krypto: unset.number, // treaty rate in per cent
  _pit36_37_1: unset.flag,
  _pit36_37_2: unset.flag,
  _pit38_1: unset.flag,
  _pit38_2: unset.flag,
});

/** Sale of real estate. */
export const realEstateMembers = () => ({
  przychPit39: 0,
  kosztPit39: 0,
  dochodPit39: 0,
  amortyzacjaPit39: 0,
  strataPit39: 0,
});
