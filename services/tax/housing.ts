import type { DaneKreatora } from '#pit/DaneKreatora';
import { grosze } from './amounts';

/** Housing reliefs under acquired rights (PIT/D): what the user deducts here from the income and from the tax. */
export function housingReliefs(dane: DaneKreatora, lumpSum: boolean): { income: number; tax: number } {
  if (!dane.budowlana || dane.zerujUlgi) return { income: 0, tax: 0 };
  if (lumpSum) {
    return {
      income: grosze(dane.pitdKwotaWydatkowOdliczeniePrzychodPit28 + dane.pitdOdliczenieWRokuPit28),
      tax: grosze(dane.pitdOdliczenieWRokuPodatekPit28),
    };
  }
  if (!isAttached(dane)) {
    return {
      income: grosze(dane.pitdKwotaWydatkowOdliczeniePrzychodPit36 + dane.pitdOdliczenieWRokuPit36),
      tax: grosze(dane.pitdOdliczenieWRokuPodatekPit36),
    };
  }
  return {
    income: grosze(
      dane.wydatki_pitd_na_splate_odsetek + dane.kwota_pitd_wydatkow_praw_nabytych + dane.kwota_pitd_odliczen_bez_pokrycia,
    ),
    tax: grosze(dane.kwota_pitd_odliczenia_z_tytulu_gromadzenia + dane.kwota_pitd_odliczen_bez_pokrycia_podatek),
  };
}

/** Whether the PIT/D goes with this return and not with another one. */
export function isAttached({ budowlana, pitd_deklaracja }: DaneKreatora): boolean {
  return Boolean(budowlana) && pitd_deklaracja === '1';
}
