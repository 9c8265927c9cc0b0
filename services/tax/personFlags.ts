import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';

/** A new business uses its year without tax (art. 44 sec. 7a). */
export function hasExemptYear(dane: DaneKreatora, who: Osoba): boolean {
  const { malzonek_zwolnienie_z_podatku_dochodowego_akt_rok: spouse, zwolnienie_z_podatku_dochodowego_akt_rok: taxpayer } = dane;
  return Boolean(who === 'podatnik' ? taxpayer : spouse);
}

/** A business used that year before. */
export function hadExemptYear(dane: DaneKreatora, who: Osoba): boolean {
  const { malzonek_zwolnienie_z_podatku_dochodowego: spouse, zwolnienie_z_podatku_dochodowego: taxpayer } = dane;
  return Boolean(who === 'podatnik' ? taxpayer : spouse);
}

/** The return asks for the income from rights that is taxed at 5%: with the exempt year, too. */
export function hasIpBox(dane: DaneKreatora, who: Osoba): boolean {
  return (who === 'podatnik' ? dane.aktywnaPitIPPodatnik : dane.aktywnaPitIPMalzonek) || hasExemptYear(dane, who);
}
