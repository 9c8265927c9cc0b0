import type { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { wiekRowne0 } from '#pit/rounding';
import { DietyZagraniczne } from './DietyZagraniczne';

/** The daily allowance of a country. */
export interface Allowance {
  waluta: string;
  dieta: number;
  /** In a return for 2022: since 29 November, where it differs. */
  dieta2023?: number;
}

/** The part of the allowances that is free of tax. */
const FREE_SHARE = 0.3;
/** The allowances were raised in the middle of a tax year. */
const RAISED_ON = '2022-11-29';
/** Each day has one allowance. */
export const DAYS_OF_YEAR = 366;
const DAY = 24 * 60 * 60 * 1000;

export function allowanceOf(country: string, year: string): Allowance {
  const find = (rok: string) => DietyZagraniczne.getDietyZagraniczne(rok).find(({ id }) => id === country);
  const { dieta = 41, waluta = 'EUR' } = find(year) ?? {};
  const raised = year === '2022' ? (find('2023')?.dieta ?? dieta) : dieta;
  return raised === dieta ? { waluta, dieta } : { waluta, dieta, dieta2023: raised };
}

/** Days from one date to another, both included; 0 when they stand the wrong way round. */
function daysBetween(from: string, to: string): number {
  return from <= to ? Math.round((Date.parse(to) - Date.parse(from)) / DAY) + 1 : 0;
}

/** The days abroad for which a salary was paid. */
export function daysOf({ liczbaDni, liczbaDni2023 }: DaneWyplataZagranica): number {
  return (liczbaDni || 0) + (liczbaDni2023 || 0);
}

/** Finds the days abroad and what the salary comes to in złoty, after the allowances. */
export function computeSalary(salary: DaneWyplataZagranica, { dieta, dieta2023 }: Allowance): void {
  const { dataCzyLiczbaDni, dataRozpoczecia: from, dataZakonczenia: to, kurs, kwotaWyplaty } = salary;
  if (dataCzyLiczbaDni) {
    Object.assign(salary, { dataRozpoczecia: '', dataZakonczenia: '' });
  } else {
    const all = from && to ? daysBetween(from, to) : 0;
    const raised = dieta2023 && all && to! >= RAISED_ON ? daysBetween(from! > RAISED_ON ? from! : RAISED_ON, to!) : 0;
    Object.assign(salary, { liczbaDni: all - raised, liczbaDni2023: raised });
  }
  const days = [salary.liczbaDni || 0, salary.liczbaDni2023 || 0];
  const allowances = days[0] * dieta + days[1] * (dieta2023 ?? dieta);
  const isComplete = kwotaWyplaty && kurs && allowances;
  salary.przychodZl = isComplete ? wiekRowne0((kwotaWyplaty - FREE_SHARE * allowances) * kurs) : 0;
  salary.kosztZl = isComplete ? wiekRowne0((salary.koszt ?? 0) * kurs) : 0;
}
