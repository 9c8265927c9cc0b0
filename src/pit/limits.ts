import { ofYear, TAX_YEARS, type TaxYear } from '#settings/taxYears';

/** Limits and rates of one tax year, in złoty and per cent. */
export interface YearLimits {
  /** Deductible health contributions of a business at the linear rate. */
  limitOdliczSkladkiZdrow: number;
  /** Trade-union dues. */
  odliczenieSkladkiCzlonkowskie: number;
  /** First rate of the scale. */
  opodatkowanieStawka1: number;
  /** Exemption under 26, and from 2022 the other exemptions up to the same amount; null when there is none. */
  limitZwolnieniaDo26rz: number | null;
  /** Income of a disabled dependant. */
  limitNiepelnosprawniDochod: number;
  /** Income of a minor or studying child. */
  limitDochodPITM: number;
  /** Costs of employment: one employment or several, each also with commuting. */
  limitStosPracyJeden: number;
  limitStosPracyKilka: number;
  limitStosPracyJedenDojezdza: number;
  limitStosPracyKilkaDojezdza: number;
  /** Monthly revenue of unregistered activity. */
  limitDzialalnoscNierejestr: number;
  /** Payments to an IKZE account, and those of a person who runs a business. */
  limitIKZE: number;
  limitIKZEDzialalnosc: number;
  /** Countries whose income changed from exemption with progression to proportional deduction in this year. */
  krajeZmianaMetody: readonly string[];
}

const LIMITS: Record<TaxYear, YearLimits> = {
  2016: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 9120,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitIKZE: 4866,
    limitIKZEDzialalnosc: 4866,
    krajeZmianaMetody: [],
  },
  2017: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 10080,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitIKZE: 5115.6,
    limitIKZEDzialalnosc: 5115.6,
    krajeZmianaMetody: [],
  },
  2018: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 12357.6,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitIKZE: 5331.6,
    limitIKZEDzialalnosc: 5331.6,
    krajeZmianaMetody: [],
  },
  2019: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: 35636.67,
    limitNiepelnosprawniDochod: 13200,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1751.25,
    limitStosPracyKilka: 2626.54,
    limitStosPracyJedenDojezdza: 2151.54,
    limitStosPracyKilkaDojezdza: 3226.92,
    limitDzialalnoscNierejestr: 1125,
    limitIKZE: 5718,
    limitIKZEDzialalnosc: 5718,
    krajeZmianaMetody: ['SI', 'AT'],
  },
  2020: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 14400,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1300,
    limitIKZE: 6272.4,
    limitIKZEDzialalnosc: 6272.4,
    krajeZmianaMetody: ['GB', 'IE', 'FI', 'IL', 'JP', 'LT', 'NZ', 'SK'],
  },
  2021: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 17,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 15010.56,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1400,
    limitIKZE: 6310.8,
    limitIKZEDzialalnosc: 9466.2,
    krajeZmianaMetody: ['AE', 'IN', 'BE', 'NO', 'CA', 'DK', 'RU', 'QA', 'SA', 'PT'],
  },
  2022: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    opodatkowanieStawka1: 12,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 16061.28,
    limitDochodPITM: 16061.28,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1505,
    limitIKZE: 7106.4,
    limitIKZEDzialalnosc: 10659.6,
    krajeZmianaMetody: ['GR', 'JO'],
  },
  2023: {
    limitOdliczSkladkiZdrow: 10200,
    odliczenieSkladkiCzlonkowskie: 840,
    opodatkowanieStawka1: 12,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 19061.28,
    limitDochodPITM: 19061.28,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 2222.5,
    limitIKZE: 8322,
    limitIKZEDzialalnosc: 12483,
    krajeZmianaMetody: ['BY', 'BG', 'CN', 'ZA', 'TH', 'ES'],
  },
};

/** The limits that hold in a tax year. */
export function limitsOf(year: string): YearLimits {
  return ofYear(LIMITS, year);
}

/** The countries that changed to proportional deduction after a tax year. */
export function countriesChangedAfter(year: string): string[] {
  return TAX_YEARS.filter((known) => known > year).flatMap((known) => LIMITS[known].krajeZmianaMetody);
}
