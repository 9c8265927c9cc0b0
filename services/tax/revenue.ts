import type { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKind } from '#pit/incomeKinds';
import { Stale } from '#pit/Stale';
import { grosze, positive, total } from './amounts';
import type { Insurance } from './contributions';
import type { Person } from './Settlement';

/** Sources of income, named as the members of the sums end that hold them. A loss of one lowers no other. */
export const SOURCES = [
  'StosunekPracy',
  'EmerytKrajowe',
  'DzialOsobista',
  'PrawaAutor',
  'InneZrodla',
  'DzialGosp',
  'SpecjalnaRolna',
  'Najem',
  'Nierej',
  'Zbycie',
  'PrzetwProdukty',
] as const;
export type Source = (typeof SOURCES)[number];

/** The members of the sums that tell what of a revenue is exempt. */
export type ExemptMember =
  | 'przychStosPracyDo26RokuLimit'
  | 'przychUmZlecDo26RokuLimit'
  | 'przychPraktykiDo26RokuLimit'
  | 'przychMacierzLimit'
  | 'przychDzialGospLimit';

type Member = keyof DanePrzychody;

interface RevenueKind {
  source: Source;
  revenue: Member;
  cost?: Member;
  advance?: Member;
  /** Costs of a creator, half of the revenue. */
  half?: boolean;
  /** The exemptions up to 85 528 zł cover it and are told here. */
  exempt?: ExemptMember;
  /** The age at which payers keep it apart. */
  age?: 'young' | 'senior';
  /** Social contributions are due on it. */
  insured?: boolean;
  /** Earned abroad; entries of foreign income hold nothing else. */
  abroad?: boolean;
}

/** A revenue of one income with its costs and advance. */
export interface Revenue extends Omit<RevenueKind, 'revenue' | 'cost' | 'advance'> {
  /** The entry that it stands in. */
  income?: DanePrzychody;
  /** What of it is taxed, and what was found exempt here. */
  revenue: number;
  exempted: number;
  cost: number;
  advance: number;
  /** The contributions on it. */
  contributions: Record<Insurance, number>;
}

export function newRevenue(revenue: Partial<Revenue> & Pick<Revenue, 'source' | 'revenue'>): Revenue {
  return { exempted: 0, cost: 0, advance: 0, contributions: { social: 0, health: 0 }, ...revenue };
}

const work = { source: 'StosunekPracy', exempt: 'przychStosPracyDo26RokuLimit', insured: true } as const;
const mandate = { source: 'DzialOsobista', exempt: 'przychUmZlecDo26RokuLimit', insured: true } as const;
const maternity = { source: 'InneZrodla', exempt: 'przychMacierzLimit' } as const;
const traineeship = { source: 'InneZrodla', exempt: 'przychPraktykiDo26RokuLimit' } as const;
const young = { age: 'young' } as const;
const senior = { age: 'senior' } as const;

/** Where the entries of all kinds of income on the scale and at the linear rate hold their amounts. */
const KINDS: readonly RevenueKind[] = [
  { ...work, revenue: 'przychStosPracy', cost: 'kosztStosPracy', advance: 'zalStosPracy' },
  { ...work, revenue: 'przychStosPracyArt22', cost: 'kosztStosPracyArt22', half: true },
  { ...work, ...young, revenue: 'przychStosPracyDo26Roku', cost: 'kosztStosPracyDo26Roku', advance: 'zalStosPracyDo26Roku' },
  { ...work, ...young, revenue: 'przychStosPracyArt22Do26Roku', cost: 'kosztStosPracyArt22Do26Roku', half: true },
  { ...work, ...senior, revenue: 'przychStosPracyEmeryt', cost: 'kosztStosPracyEmeryt', advance: 'zalStosPracyEmeryt' },
  { ...work, ...senior, revenue: 'przychStosPracyArt22Emeryt', cost: 'kosztStosPracyArt22Emeryt', half: true },
  { source: 'EmerytKrajowe', revenue: 'emerytury_przychod', advance: 'emerytury_zaliczka' },
  { source: 'DzialOsobista', revenue: 'przychDzialOsobista', cost: 'kosztDzialOsobista', advance: 'zalDzialOsobista' },
  { ...mandate, revenue: 'przychUmZlec', cost: 'kosztUmZlec', advance: 'zalUmZlec' },
  { ...mandate, ...young, revenue: 'przychUmZlecDo26Roku', cost: 'kosztUmZlecDo26Roku', advance: 'zalUmZlecDo26Roku' },
  { ...mandate, ...senior, revenue: 'przychUmZlecEmeryt', cost: 'kosztUmZlecEmeryt', advance: 'zalUmZlecEmeryt' },
  { source: 'PrawaAutor', revenue: 'przychPrawaAutor', cost: 'kosztPrawaAutor', advance: 'zalPrawaAutor' },
  { source: 'PrawaAutor', revenue: 'przychPrawaAutorArt22', cost: 'kosztPrawaAutorArt22', half: true },
  { source: 'InneZrodla', revenue: 'przychInneZrodla', cost: 'kosztInneZrodla', advance: 'zalInneZrodla' },
  { source: 'InneZrodla', abroad: true, revenue: 'przychEmeryturyZagr', advance: 'zalEmeryturyZagr' },
  { source: 'InneZrodla', revenue: 'przychPraktyki', advance: 'zalPraktyki' },
  { ...traineeship, ...young, revenue: 'przychPraktykiDo26Roku', advance: 'zalPraktykiDo26Roku' },
  { ...maternity, revenue: 'przychMacierz', advance: 'zalMacierz' },
  { ...maternity, ...young, revenue: 'przychMacierzDo26Roku', advance: 'zalMacierzDo26Roku' },
  { ...maternity, ...senior, revenue: 'przychMacierzEmeryt', advance: 'zalMacierzEmeryt' },
  { source: 'InneZrodla', revenue: 'przychRolnSpoldz', advance: 'zalRolnSpoldz' },
  { source: 'InneZrodla', revenue: 'przychAresztSkaz', advance: 'zalAresztSkaz' },
  { source: 'InneZrodla', revenue: 'przychFGSP', advance: 'zalFGSP' },
  { source: 'DzialOsobista', revenue: 'przychCzynSpol', cost: 'kosztCzynSpol', advance: 'zalCzynSpol' },
  { source: 'DzialOsobista', revenue: 'przychUmAktywiz', cost: 'kosztUmAktywiz', advance: 'zalUmAktywiz' },
  { source: 'InneZrodla', revenue: 'przychArt20_1' },
  { source: 'InneZrodla', revenue: 'przychArt20_2' },
  { source: 'InneZrodla', revenue: 'przychArt20_3' },
  { source: 'InneZrodla', revenue: 'przychArt20_4' },
  { source: 'DzialGosp', exempt: 'przychDzialGospLimit', revenue: 'przychDzialGosp', cost: 'kosztDzialGosp' },
  { source: 'SpecjalnaRolna', revenue: 'przychSpecjalnaRolna', cost: 'kosztSpecjalnaRolna' },
  { source: 'Najem', revenue: 'przychNajem', cost: 'kosztNajem' },
  { source: 'Nierej', revenue: 'przychNierej', cost: 'kosztNierej' },
  { source: 'Zbycie', revenue: 'przychZbycie', cost: 'kosztZbycie' },
  { source: 'PrzetwProdukty', revenue: 'przychPrzetwProdukty', cost: 'kosztPrzetwProdukty' },
];

/** Every taxable revenue of a person as it was entered. */
export function readRevenue({ incomes }: Person): Revenue[] {
  const revenues: Revenue[] = [];
  for (const income of incomes) {
    const amount = (member?: Member) => (member ? grosze(income[member]) : 0);
    for (const kind of KINDS) {
      const abroad = kind.abroad || isEarnedAbroad(income);
      const amounts = { revenue: amount(kind.revenue), cost: amount(kind.cost), advance: amount(kind.advance) };
      // An advance on exempt revenue was paid all the same.
      if (abroad && isExemptAbroad(income)) Object.assign(amounts, { revenue: 0, cost: 0 });
      if (!amounts.revenue && !amounts.cost && !amounts.advance) continue;
      // A PIT-11 that was typed in knows no other costs of copyrights.
      const half = kind.half || (kind.cost === 'kosztPrawaAutor' && income.typ === 'DPit11' && !income.twojEpit);
      revenues.push(newRevenue({ ...kind, ...amounts, half, abroad, income }));
    }
  }
  return [...revenues, ...readScholarships(incomes)];
}

/** Scholarships above what is free of them. An old PIT-8C tells itself how much that is. */
function readScholarships(incomes: readonly DanePrzychody[]): Revenue[] {
  const sum = (amounts: (income: DanePrzychody) => unknown) => total(incomes.map((income) => grosze(amounts(income))));
  const mayBeFree = sum(({ kwotaWolnaStypendium, przychStypendium, typ }) =>
    typ === 'DPit8C' ? kwotaWolnaStypendium : przychStypendium,
  );
  const revenue = positive(
    sum(({ przychStypendium }) => przychStypendium) - Math.min(mayBeFree, grosze(Stale.limitKwotaWolnaStypendium)),
  );
  const advance = sum(({ zalStypendium }) => zalStypendium);
  return revenue || advance ? [newRevenue({ source: 'InneZrodla', revenue, advance })] : [];
}

/** Whether all that the entry holds was earned abroad: a business may be carried on there. Of a PIT-11 only the pension was. */
function isEarnedAbroad({ pitzg_podwojne_opodatkowanie, typ }: DanePrzychody): boolean {
  const isBusiness = incomeKind(typ)?.traits.includes('business');
  return typ === 'DZagranicznePIT36' || Boolean(isBusiness && Number(pitzg_podwojne_opodatkowanie));
}

/** Whether what the entry holds of foreign income only raises the rate for the rest. */
export function isExemptAbroad({ pitzg_podwojne_opodatkowanie }: DanePrzychody): boolean {
  return Number(pitzg_podwojne_opodatkowanie) === 1;
}
