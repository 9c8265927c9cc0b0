import { unset } from '../unset';

/** Results of the computation. */
export const resultMembers = () => ({
  dochodDoOpodatkowania: 0,
  podstawaObliczeniaPodatku: 0,
  obliczonyPodatek: 0,
  podatek: 0,
  roznicaPodatekZaliczki: 0,
  roznicaZaliczkiPodatek: 0,
  zaplaconeZaliczki: 0,
  zaplaconeZaliczki_dekl: 0,
  nalezneZaliczki: 0,
  podatekNalezny: 0, // of the main form
  podatekPoOdliczeniach: 0,
  podatekPoOdliczeniachBezUlgMieszkaniowych: 0,
  doZaplaty: 0, // of the main form
  nadplata: 0, // of the main form
  // before the refund of the child relief
  nadplataPrzedUZ: 0,
  doZaplatyPrzedUZ: 0,
  doZaplatyPIT36: 0,
  roznicaUZ: 0, // part of the child relief that the tax does not cover
  roznicaZapZaliczkiArt30g: 0,
  dochodDoOpodatkowaniaPrzedPITWZ: 0,
  kwotaPoczatkowaPodatku: unset.number, // refund less payment when the reliefs were first opened
  zmienionyDoZaplaty: unset.flag,
  bledyDeklaracji: unset.any,
});
