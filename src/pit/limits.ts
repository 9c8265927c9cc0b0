import { ofYear, type TaxYear } from '#settings/taxYears';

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
  /** Monthly revenue of unregistered activity, and that from July on where it was raised in the middle of the year. */
  limitDzialalnoscNierejestr: number;
  limitDzialalnoscNierejestrOdLipca?: number;
  /** Revenue of farmers who sell food made of their own products: as much is exempt. */
  limitPrzetworyRolne: number;
  /** Payments to an IKZE account, and those of a person who runs a business. */
  limitIKZE: number;
  limitIKZEDzialalnosc: number;
  /** Monthly child relief by the child's rank. */
  limitUlgaNaDzieckoMiesiac1_2: number;
  limitUlgaNaDzieckoMiesiac3: number;
  limitUlgaNaDzieckoMiesiac4: number;
  /** Income up to which a parent has the relief for one child. */
  limitPrzychodDziecko1: number;
  /** Revenue that the lump sum taxes at the lower of two rates: of rent, and of some businesses. */
  limitNajemRyczalt85: number;
  /** Rehabilitation: monthly costs of medicines that are not deducted, then the most that is for each kind of expense. */
  limitLekow: number;
  limitPiesPrzewodnik: number;
  limitPrzewodnicy: number;
  limitNiepelnosprawnySamochod: number;
  limitNiepelnosprawnyPieluchy: number;
  limitUlgaInternet: number;
  /** Insulation, by person. */
  limitUlgaTermo: number;
  /** Price of a monument that was bought in 2022: what is left of it may be deducted later. */
  limitZakupZabytku?: number;
  /** The part of works on a monument that is deducted, in per cent. */
  procentZabytki: number;
  /** A payment terminal, by kind (1 with a cash register, 0 and 2 without, 3 a small taxpayer): the most, and per cent of its costs. */
  limitUlgaTerminal: readonly number[];
  procentTerminal: readonly number[];
  /** Part of a past loss that may be deducted at once. */
  limitStratLatUbieglych: number;
  /** Income above which the solidarity levy is due. */
  daninaSolidarnosciowa: number;
  /** The part of a scholarship that is free of tax. */
  limitKwotaWolnaStypendium: number;
  /** Countries whose wages are exempt with progression; elsewhere the tax paid there is deducted. */
  krajeMetoda: readonly string[];
}

/** What has been the same in all known years. */
const steady = {
  limitUlgaNaDzieckoMiesiac1_2: 92.67,
  limitUlgaNaDzieckoMiesiac3: 166.67,
  limitUlgaNaDzieckoMiesiac4: 225,
  limitPrzychodDziecko1: 56000,
  limitNajemRyczalt85: 100000,
  limitLekow: 100,
  limitPiesPrzewodnik: 2280,
  limitPrzewodnicy: 2280,
  limitNiepelnosprawnySamochod: 2280,
  limitNiepelnosprawnyPieluchy: 2280,
  limitUlgaInternet: 760,
  limitUlgaTermo: 53000,
  procentZabytki: 50,
  limitUlgaTerminal: [2500, 1000, 2500, 2000],
  procentTerminal: [100, 100, 100, 200],
  limitStratLatUbieglych: 5000000,
  daninaSolidarnosciowa: 1000000,
  limitKwotaWolnaStypendium: 3800,
} satisfies Partial<YearLimits>;

const list = (codes: string) => codes.split(' ');
/** By the last year of each list: as treaties were changed, later ones are shorter. */
const exempt2023 = list(
  'AL AZ BA BD BG BY CH CN CY CZ DE FR HR HU ID IM IS IT KW LB LK LU LV MA ME MN MT MX PH RO RS SE TN TR UA VN ZA',
);
const exempt2022 = [...exempt2023, ...list('EE ES TH')];
const exempt2021 = [...exempt2022, ...list('GR JO PK')];
const exempt2020 = [...exempt2021, ...list('BE CA DK NO PT')];
const exempt2019 = [...exempt2020, ...list('FI GB IE IL JP LT NZ SK')];
const exempt2018 = [...exempt2019.filter((country) => country !== 'BE'), ...list('AT SI')];

const LIMITS: Record<TaxYear, YearLimits> = {
  2016: {
    ...steady,
    krajeMetoda: exempt2018,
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
  },
  2017: {
    ...steady,
    krajeMetoda: exempt2018,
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
  },
  2018: {
    ...steady,
    krajeMetoda: exempt2018,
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
  },
  2019: {
    ...steady,
    krajeMetoda: exempt2019,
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
  },
  2020: {
    ...steady,
    krajeMetoda: exempt2020,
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
  },
  2021: {
    ...steady,
    krajeMetoda: exempt2021,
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
  },
  2022: {
    ...steady,
    krajeMetoda: exempt2022,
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
    limitZakupZabytku: 500000,
    limitPrzetworyRolne: 100000,
    limitIKZE: 7106.4,
    limitIKZEDzialalnosc: 10659.6,
  },
  2023: {
    ...steady,
    krajeMetoda: exempt2023,
    limitOdliczSkladkiZdrow: 10200,
    odliczenieSkladkiCzlonkowskie: 840,
    limitZwolnieniaDo26rz: 85528,
    limitNiepelnosprawniDochod: 19061.28,
    limitDochodPITM: 19061.28,
    limitStosPracyJeden: 3000,
    limitStosPracyKilka: 4500,
    limitStosPracyJedenDojezdza: 3600,
    limitStosPracyKilkaDojezdza: 5400,
    limitDzialalnoscNierejestr: 1745,
    limitDzialalnoscNierejestrOdLipca: 2700,
    limitZakupZabytku: 500000,
    limitPrzetworyRolne: 100000,
    limitIKZE: 8322,
    limitIKZEDzialalnosc: 12483,
  },
};

/** The limits that hold in a tax year. */
export function limitsOf(year: string): YearLimits {
  return ofYear(LIMITS, year);
}
