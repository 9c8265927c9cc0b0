import { unset } from '../unset';

/** Virtual currencies, reliefs that exempt up to 85 528 zł, the change to the tax scale and the mode of their contributions. */
export const reliefsFrom2022Members = () => ({
  podatnikKrypto: unset.number, // income from virtual currencies, in the taxpayer's sums
  malzonekKrypto: unset.number, // the same in the spouse's
  cbxMalzonek: unset.flag, // the spouse files a PIT-28
  najem_85_malzonek: unset.number,
  podatek_zagranica_pit38_zaokr: unset.flag, // tax paid abroad is rounded to whole złote
  zwolnienie_z_podatku_dochodowego_akt_rok: unset.flag, // used the exemption of art. 44 sec. 7a this year
  przychDo26RokuUst148Limit: 0,

  // Reliefs; "Auto" means found in the entered income forms
  ulga4Plus: false,
  ulga4PlusAuto: false,
  ulgaNaPowrot: false,
  ulgaDo26Roku: false,
  ulgaEmeryt: false,
  ulgaEmerytAuto: false,
  ulgaEmerytPelna: true, // in full
  ulgaEmerytPelnaAuto: false, // may be used in full
  ulgaEmerytAutoZagraniczne: false, // found in foreign income
  przychPrzedEmerytura: unset.number, // what a senior who draws a pension was paid before it
  ulgaNaPowrotAuto: false,
  ulga4PlusMa4DzieciAuto: unset.flag,
  _czyInneUlgi: false,

  // Change to the tax scale
  zmianaFormyDzialanosciNaSkale: false,
  zmianaFormyDzialanosciNaSkaleWpolowieRoku: false,
  zmianaFormyDzialanosciKoszty: 0,
  przejscieLiniowyDzialGosp: false,
  przejscieRyczaltDzialGosp: false,
  przejscieLiniowySpecjalnaRolna: false,
  przejscieRyczaltNajem: false,
  przejscieRyczaltSpozyw: false,

  // Withdrawn support and suspended business
  podatekCofnieteWsparcie: 0, // due after a permit or support was withdrawn
  przychDzialGospZawiesz: 0,
  kosztDzialGospZawiesz: 0,

  // Exempt under the reliefs
  przychPolskiLadPowrotUst152Limit: 0,
  przychPolskiLad4PlusUst153Limit: 0,
  przychPolskiLadEmerytUst154Limit: 0,

  // What somebody has typed for them, whatever of it counts; unset where they are computed
  przychDzialGospLimit_wpisane: unset.number,
  przychPolskiLadPowrotUst152Limit_wpisane: unset.number,
  przychPolskiLad4PlusUst153Limit_wpisane: unset.number,
  przychPolskiLadEmerytUst154Limit_wpisane: unset.number,

  // Social contributions within the reliefs
  skladkaSpol85528Auto: false, // computed automatically
  skladkaSpol85528Typ: 0, // a `SKLADKA_SPOLECZNA_85528` mode, or 2: in proportion, without pensions
  pokazTypSkladek: false, // the mode is offered
});
