import { isIn, ofYear, type Period, type TaxYear } from '#settings/taxYears';

/** Limits and rates of one tax year, in złoty and per cent. */
export interface YearLimits {
  /** Deductible health contributions of a business at the linear rate. */
  limitOdliczSkladkiZdrow: number;
  /** Trade-union dues. */
  odliczenieSkladkiCzlonkowskie: number;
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
  /** Revenue of farmers who sell food made of their own products: as much is exempt. */
  limitPrzetworyRolne: number;
  /** Payments to an IKZE account, and those of a person who runs a business. */
  limitIKZE: number;
  limitIKZEDzialalnosc: number;
  /** Per cent of the tax that an organisation may get. */
  procentOPP: number;
}

const LIMITS: Record<TaxYear, YearLimits> = {
  2016: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 9120,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitPrzetworyRolne: 0,
    limitIKZE: 4866,
    limitIKZEDzialalnosc: 4866,
    procentOPP: 1,
  },
  2017: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 10080,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitPrzetworyRolne: 20000,
    limitIKZE: 5115.6,
    limitIKZEDzialalnosc: 5115.6,
    procentOPP: 1,
  },
  2018: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: null,
    limitNiepelnosprawniDochod: 12357.6,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1335,
    limitStosPracyKilka: 2002.05,
    limitStosPracyJedenDojezdza: 1668.72,
    limitStosPracyKilkaDojezdza: 2502.56,
    limitDzialalnoscNierejestr: 1050,
    limitPrzetworyRolne: 20000,
    limitIKZE: 5331.6,
    limitIKZEDzialalnosc: 5331.6,
    procentOPP: 1,
  },
  2019: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: 35636.67,
    limitNiepelnosprawniDochod: 13200,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 1751.25,
    limitStosPracyKilka: 2626.54,
    limitStosPracyJedenDojezdza: 2151.54,
    limitStosPracyKilkaDojezdza: 3226.92,
    limitDzialalnoscNierejestr: 1125,
    limitPrzetworyRolne: 40000,
    limitIKZE: 5718,
    limitIKZEDzialalnosc: 5718,
    procentOPP: 1,
  },
  2020: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 14400,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1300,
    limitPrzetworyRolne: 40000,
    limitIKZE: 6272.4,
    limitIKZEDzialalnosc: 6272.4,
    procentOPP: 1,
  },
  2021: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 15010.56,
    limitDochodPITM: 3089,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1400,
    limitPrzetworyRolne: 40000,
    limitIKZE: 6310.8,
    limitIKZEDzialalnosc: 9466.2,
    procentOPP: 1,
  },
  2022: {
    limitOdliczSkladkiZdrow: 8700,
    odliczenieSkladkiCzlonkowskie: 500,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 16061.28,
    limitDochodPITM: 16061.28,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1505,
    limitPrzetworyRolne: 100000,
    limitIKZE: 7106.4,
    limitIKZEDzialalnosc: 10659.6,
    procentOPP: 1.5,
  },
  2023: {
    limitOdliczSkladkiZdrow: 10200,
    odliczenieSkladkiCzlonkowskie: 840,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 19061.28,
    limitDochodPITM: 19061.28,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 2222.5,
    limitPrzetworyRolne: 100000,
    limitIKZE: 8322,
    limitIKZEDzialalnosc: 12483,
    procentOPP: 1.5,
  },
};

/** The limits that hold in a tax year. */
export function limitsOf(year: string): YearLimits {
  return ofYear(LIMITS, year);
}

/** Countries by the tax years in which their income is exempt with progression; otherwise the tax paid there is deducted. */
const EXEMPT_WITH_PROGRESSION: readonly (Period & { countries: string })[] = [
  {
    countries: 'AL AZ BD BA HR CY ME CZ EE PH FR ID IS KW LB LU LV MT MA MX MN DE RO RS CH SE TN TR UA HU VN IT IM LK',
  },
  { countries: 'SI AT', to: '2018' },
  { countries: 'GB IE FI IL JP LT NZ SK', to: '2019' },
  { countries: 'BE', from: '2019', to: '2020' },
  { countries: 'AE IN NO CA DK RU PT', to: '2020' },
  { countries: 'GR JO', to: '2021' },
  { countries: 'BY BG CN ZA TH ES', to: '2022' },
];

export function countriesExemptIn(year: string): string[] {
  return EXEMPT_WITH_PROGRESSION.filter((row) => isIn(row, year)).flatMap(({ countries }) => countries.split(' '));
}
