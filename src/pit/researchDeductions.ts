import { ofYear, type TaxYear } from '#settings/taxYears';

/** How many per cent of costs are deducted: by a micro, small or medium firm, and by others. */
type Share = readonly [ofSmallFirm: number, ofOthers: number];

interface Shares {
  salaries: Share;
  patents: Share;
  others: Share;
}

const since2018: Shares = { salaries: [100, 100], patents: [100, 100], others: [100, 100] };
const since2022: Shares = { ...since2018, salaries: [200, 200] };

/** What firms without the status of a research centre deduct. */
const SHARES: Record<TaxYear, Shares> = {
  2016: { salaries: [30, 30], patents: [0, 0], others: [20, 10] },
  2017: { salaries: [50, 50], patents: [50, 0], others: [50, 30] },
  2018: since2018,
  2019: since2018,
  2020: since2018,
  2021: since2018,
  2022: since2022,
  2023: since2022,
};

/** The deductions that the attachment PIT/BR asks for, the costs that each is a part of, and the member with their sum. */
export const RESEARCH_DEDUCTIONS = [
  { name: 'p9_subfield_1', kind: 'salaries', costs: ['p8'], sum: 'p8' },
  { name: 'p14_subfield_1', kind: 'patents', costs: ['p13'], sum: 'p13' },
  { name: 'p17_subfield_1', kind: 'others', costs: ['p10', 'p11', 'p12', 'p15'], sum: 'p16' },
] as const;

/** How many per cent of its costs a deduction may be. */
export function researchShare(year: string, kind: keyof Shares, isSmallFirm: boolean): number {
  return ofYear(SHARES, year)[kind][isSmallFirm ? 0 : 1];
}
