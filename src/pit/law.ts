import { ofYear, type TaxYear } from '#settings/taxYears';

/** What the abolition relief takes off at most, since 2021. */
const ABOLITION_LIMIT = 1360;

/** What the computation needs of a year's law and no page asks for, in złote and per cent. Help tells it, too. */
export interface Law {
  /** The rates of the scale, and where the second one begins. */
  rates: readonly [first: number, second: number];
  threshold: number;
  /** What the tax on the scale is lowered by, at bases between which it falls evenly. */
  reduction: readonly (readonly [base: number, amount: number])[];
  /** The most that creators may deduct as costs, which are half of their revenue. */
  creatorsCosts: number;
  /** What health contributions lower, if anything: the tax, or the income of a business that is not taxed on the scale. */
  healthLowers: 'tax' | 'income';
  /** The most that the abolition relief grants. */
  abolitionRelief?: number;
  /** Countries whose income has no abolition relief: those on the minister's list of harmful tax competition. */
  havens: readonly string[];
  /** Private rent may be taxed on the scale; otherwise only as a lump sum, wherever the flat lies. */
  rentOnScale: boolean;
}

/** Regulations of 2017 and 2019. Sark, which they name too, has no code of its own. */
const HAVENS = 'AD AI AG SX CW BH VG CK DM GD HK LR MO MV MH MU MC NR NU PA WS SC LC TO VI VU'.split(' ');

const before2022 = { threshold: 85_528, healthLowers: 'tax', havens: HAVENS, rentOnScale: true } as const;

const since2022: Law = {
  rates: [12, 32],
  threshold: 120_000,
  reduction: [[0, 3_600]],
  creatorsCosts: 120_000,
  healthLowers: 'income',
  abolitionRelief: ABOLITION_LIMIT,
  havens: HAVENS,
  rentOnScale: true,
};

/** A reduction that is highest for the smallest incomes and ends with high ones. */
const falling = (most: number, until: number, usualFrom: number, usual: number): Law['reduction'] => [
  [until, most],
  [usualFrom, usual],
  [85_528, usual],
  [127_000, 0],
];

const since2020 = {
  ...before2022,
  rates: [17, 32],
  reduction: falling(1_360, 8_000, 13_000, 525.12),
  creatorsCosts: 85_528,
} as const;

const LAWS: Record<TaxYear, Law> = {
  2016: {
    ...before2022,
    rates: [18, 32],
    reduction: [[0, 556.02]],
    creatorsCosts: 42_764,
    havens: [...HAVENS, 'BS', 'BB', 'LI', 'KN', 'VC'],
  },
  2017: { ...before2022, rates: [18, 32], reduction: falling(1_188, 6_600, 11_000, 556.02), creatorsCosts: 42_764 },
  2018: { ...before2022, rates: [18, 32], reduction: falling(1_440, 8_000, 13_000, 556.02), creatorsCosts: 85_528 },
  2019: { ...before2022, rates: [17.75, 32], reduction: falling(1_420, 8_000, 13_000, 548.3), creatorsCosts: 85_528 },
  2020: since2020,
  2021: { ...since2020, abolitionRelief: ABOLITION_LIMIT },
  2022: since2022,
  2023: { ...since2022, rentOnScale: false },
};

/** The law of a tax year. */
export function lawOf(year: string): Law {
  return ofYear(LAWS, year);
}
