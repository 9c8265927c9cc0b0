import { DataFormatter } from '#util/DataFormatter';
import type { DaneKreatora } from './DaneKreatora';
import { ABOLITION_LIMIT, lawOf } from './law';
import { countriesExemptIn, limitsOf, type YearLimits } from './limits';

const byYear =
  <K extends keyof YearLimits>(name: K) =>
  (year: string): YearLimits[K] =>
    limitsOf(year)[name];

/** Limits and rates of the law, with which pages cap amounts, warn and decide what to show. Amounts in złoty. */
export class Stale {
  static readonly limitUlgaTermnalKasaFis = 1000;
  static readonly limitUlgaTerminalKasaFisZwol = 2500;
  static readonly limitUlgaTerminalMalyPod = 2000;
  /** Countries for which the partner's tax refund is offered. */
  static readonly KRAJE_TRAVELO: readonly string[] = ['GB', 'IE', 'NL', 'DE', 'BE', 'AT', 'DK'];
  /** Monthly child relief by the child's rank. */
  static readonly limitUlgaNaDzieckoMiesiac1_2 = 92.67;
  static readonly limitUlgaNaDzieckoMiesiac3 = 166.67;
  static readonly limitUlgaNaDzieckoMiesiac4 = 225;
  static readonly limitPrzychodDziecko1 = 56000;
  static readonly limitNajemRyczalt85 = 100000;
  /** Monthly costs of medicines that are not deducted. */
  static readonly limitLekow = 100;
  static readonly limitPiesPrzewodnik = 2280;
  static readonly limitPrzewodnicy = 2280;
  static readonly limitNiepelnosprawnySamochod = 2280;
  static readonly limitNiepelnosprawnyPieluchy = 2280;
  static readonly limitUlgaInternet = 760;
  static readonly limitAbolicja = ABOLITION_LIMIT;
  static readonly limitUlgaTermo = 53000;
  static readonly limitZakupZabytku = 500000;
  static readonly limitNabycieAkcji = 250000;
  static readonly limitZwiekPrzychSprzed = 1000000;
  /** Part of a past loss that may be deducted at once. */
  static readonly limitStratLatUbieglych = 5000000;
  /** Income above which the solidarity levy is due. */
  static readonly daninaSolidarnosciowa = 1000000;
  /** The higher rate of the scale, in per cent. */
  static readonly opodatkowanieStawka2 = 32;
  static readonly limitKwotaWolnaStypendium = 3800;
  static readonly limitDzialalnoscNierejestrPierwszePolrocze2023 = 1745;
  static readonly limitDzialalnoscNierejestrDrugiePolrocze2023 = 2700;

  // By tax year
  static readonly limitOdliczSkladkiZdrow = byYear('limitOdliczSkladkiZdrow');
  static readonly odliczenieSkladkiCzlonkowskie = byYear('odliczenieSkladkiCzlonkowskie');
  static readonly limitZwolnieniaDo26rz = byYear('limitZwolnieniaDo26rz');
  static readonly limitNiepelnosprawniDochod = byYear('limitNiepelnosprawniDochod');
  static readonly limitStosPracyJeden = byYear('limitStosPracyJeden');
  static readonly limitStosPracyKilka = byYear('limitStosPracyKilka');
  static readonly limitStosPracyJedenDojezdza = byYear('limitStosPracyJedenDojezdza');
  static readonly limitStosPracyKilkaDojezdza = byYear('limitStosPracyKilkaDojezdza');
  static readonly limitDzialalnoscNierejestr = byYear('limitDzialalnoscNierejestr');
  static readonly limitDochodPITM = byYear('limitDochodPITM');
  static readonly limitPrzetworyRolne = byYear('limitPrzetworyRolne');
  static readonly procentOPP = byYear('procentOPP');

  /** The lower rate of the scale, in per cent. */
  static opodatkowanieStawka1_PodajRok(year: string): number {
    return lawOf(year).rates[0];
  }

  /** What an organisation may get of the tax, as texts write it: "1,5%". */
  static procentOPPTekst(year: string): string {
    return `${DataFormatter.dotToComa(Stale.procentOPP(year))}%`;
  }

  /** Deductible payments to an IKZE account; `business` for a person who runs one. */
  static limitIKZE(year: string, business = false): number {
    if (year < '2016') return 4750.8;
    const limits = limitsOf(year);
    return business ? limits.limitIKZEDzialalnosc : limits.limitIKZE;
  }

  /** Countries whose income is exempt with progression in a tax year. */
  static readonly krajeMetoda = countriesExemptIn;

  /** Whether the partner's tax refund is offered for a country. */
  static krajeTravelo(country: string | null | undefined): boolean {
    return Stale.KRAJE_TRAVELO.includes(country ?? '');
  }

  /** Limit of the payment-terminal relief: 1 with a cash register, 0 and 2 without, 3 a small taxpayer. */
  static limitUlgaTerminal(kind: number = 1): number | undefined {
    const { limitUlgaTermnalKasaFis, limitUlgaTerminalKasaFisZwol, limitUlgaTerminalMalyPod } = Stale;
    return [limitUlgaTerminalKasaFisZwol, limitUlgaTermnalKasaFis, limitUlgaTerminalKasaFisZwol, limitUlgaTerminalMalyPod][kind];
  }

  /** Income up to which the relief for one child is due: doubled for spouses and single parents. */
  static limitPrzychodDziecko(dane?: DaneKreatora | null): number {
    const { Rok = '', sposobOpodatowania, dzieckoZMalzonkiemLimit } = dane ?? {};
    const doubled = dzieckoZMalzonkiemLimit || (Rok < '2021' ? sposobOpodatowania !== 1 : sposobOpodatowania === 4);
    return Stale.limitPrzychodDziecko1 * (doubled ? 2 : 1);
  }
}
