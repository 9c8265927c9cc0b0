import type { DaneKreatora } from './DaneKreatora';
import { lawOf } from './law';
import { limitsOf, type YearLimits } from './limits';
import { organisationShare, organisationShareText } from './organisationShare';

const byYear =
  <K extends keyof YearLimits>(name: K) =>
  (year: string): YearLimits[K] =>
    limitsOf(year)[name];

/** Limits and rates of the law by tax year, with which pages cap amounts, warn and decide what to show. Amounts in złoty. */
export class Stale {
  /** Countries for which the partner's tax refund is offered. */
  static readonly KRAJE_TRAVELO: readonly string[] = ['GB', 'IE', 'NL', 'DE', 'BE', 'AT', 'DK'];

  // By tax year
  static readonly limitOdliczSkladkiZdrow = byYear('limitOdliczSkladkiZdrow');
  static readonly odliczenieSkladkiCzlonkowskie = byYear('odliczenieSkladkiCzlonkowskie');
  static readonly limitZwolnieniaDo26rz = byYear('limitZwolnieniaDo26rz');
  static readonly limitNiepelnosprawniDochod = byYear('limitNiepelnosprawniDochod');
  static readonly limitStosPracyJeden = byYear('limitStosPracyJeden');
  static readonly limitStosPracyKilka = byYear('limitStosPracyKilka');
  static readonly limitStosPracyJedenDojezdza = byYear('limitStosPracyJedenDojezdza');
  static readonly limitStosPracyKilkaDojezdza = byYear('limitStosPracyKilkaDojezdza');
  static readonly limitDochodPITM = byYear('limitDochodPITM');
  static readonly limitPrzetworyRolne = byYear('limitPrzetworyRolne');
  static readonly procentOPP = organisationShare;
  static readonly procentOPPTekst = organisationShareText;
  static readonly limitUlgaNaDzieckoMiesiac1_2 = byYear('limitUlgaNaDzieckoMiesiac1_2');
  static readonly limitUlgaNaDzieckoMiesiac3 = byYear('limitUlgaNaDzieckoMiesiac3');
  static readonly limitUlgaNaDzieckoMiesiac4 = byYear('limitUlgaNaDzieckoMiesiac4');
  static readonly limitPrzychodDziecko1 = byYear('limitPrzychodDziecko1');
  static readonly limitNajemRyczalt85 = byYear('limitNajemRyczalt85');
  static readonly limitLekow = byYear('limitLekow');
  static readonly limitPiesPrzewodnik = byYear('limitPiesPrzewodnik');
  static readonly limitPrzewodnicy = byYear('limitPrzewodnicy');
  static readonly limitNiepelnosprawnySamochod = byYear('limitNiepelnosprawnySamochod');
  static readonly limitNiepelnosprawnyPieluchy = byYear('limitNiepelnosprawnyPieluchy');
  static readonly limitUlgaInternet = byYear('limitUlgaInternet');
  static readonly limitUlgaTermo = byYear('limitUlgaTermo');
  static readonly limitZakupZabytku = byYear('limitZakupZabytku');
  static readonly procentZabytki = byYear('procentZabytki');
  static readonly limitStratLatUbieglych = byYear('limitStratLatUbieglych');
  static readonly daninaSolidarnosciowa = byYear('daninaSolidarnosciowa');
  static readonly limitKwotaWolnaStypendium = byYear('limitKwotaWolnaStypendium');
  static readonly krajeMetoda = byYear('krajeMetoda');

  /** What the abolition relief takes off at most; nothing where it has no limit. */
  static limitAbolicja(year: string): number | undefined {
    return lawOf(year).abolitionRelief;
  }

  /** Monthly revenue of unregistered activity: the average where it was raised in July. */
  static limitDzialalnoscNierejestr(year: string): number {
    const { limitDzialalnoscNierejestr: first, limitDzialalnoscNierejestrOdLipca: second = first } = limitsOf(year);
    return (first + second) / 2;
  }

  /** The rates of the scale, in per cent. */
  static opodatkowanieStawka1_PodajRok(year: string): number {
    return lawOf(year).rates[0];
  }

  static opodatkowanieStawka2(year: string): number {
    return lawOf(year).rates[1];
  }

  /** Deductible payments to an IKZE account; `business` for a person who runs one. */
  static limitIKZE(year: string, business = false): number {
    if (year < '2016') return 4750.8;
    const limits = limitsOf(year);
    return business ? limits.limitIKZEDzialalnosc : limits.limitIKZE;
  }

  /** Whether the partner's tax refund is offered for a country. */
  static krajeTravelo(country: string | null | undefined): boolean {
    return Stale.KRAJE_TRAVELO.includes(country ?? '');
  }

  /** Limit of the payment-terminal relief: 1 with a cash register, 0 and 2 without, 3 a small taxpayer. */
  static limitUlgaTerminal(year: string, kind = 1): number | undefined {
    return limitsOf(year).limitUlgaTerminal[kind];
  }

  /** How many per cent of the costs of a payment terminal are deducted, by the same kinds. */
  static procentTerminal(year: string, kind: number): number {
    return limitsOf(year).procentTerminal[kind];
  }

  /** Income up to which the relief for one child is due: doubled for spouses and for single parents, who may be widowed. */
  static limitPrzychodDziecko(dane?: DaneKreatora | null): number {
    const { Rok = '', sposobOpodatowania, dzieckoZMalzonkiemLimit } = dane ?? {};
    const doubled =
      dzieckoZMalzonkiemLimit || (Rok < '2021' ? sposobOpodatowania !== 1 : sposobOpodatowania === 3 || sposobOpodatowania === 4);
    return Stale.limitPrzychodDziecko1(Rok) * (doubled ? 2 : 1);
  }
}
