import type { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKind, isExemptAbroad, type TaxedIncome } from '#pit/incomeKinds';
import { lawOf } from '#pit/law';
import { Stale } from '#pit/Stale';
import { grosze, positive, total } from './amounts';
import { assignContributions, type Insurance } from './contributions';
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

interface Rule {
  source: Source;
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
export interface Revenue extends Omit<Rule, 'cost' | 'advance'> {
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

/**
 * How each revenue is taxed on the scale and at the linear rate. A kind of income whose revenue is missing here does not compile.
 * Scholarships have a rule of their own.
 */
const RULES: Record<Exclude<TaxedIncome, 'przychStypendium'>, Rule> = {
  przychStosPracy: { ...work, cost: 'kosztStosPracy', advance: 'zalStosPracy' },
  przychStosPracyArt22: { ...work, cost: 'kosztStosPracyArt22', half: true },
  przychStosPracyDo26Roku: { ...work, ...young, cost: 'kosztStosPracyDo26Roku', advance: 'zalStosPracyDo26Roku' },
  przychStosPracyArt22Do26Roku: { ...work, ...young, cost: 'kosztStosPracyArt22Do26Roku', half: true },
  przychStosPracyEmeryt: { ...work, ...senior, cost: 'kosztStosPracyEmeryt', advance: 'zalStosPracyEmeryt' },
  przychStosPracyArt22Emeryt: { ...work, ...senior, cost: 'kosztStosPracyArt22Emeryt', half: true },
  emerytury_przychod: { source: 'EmerytKrajowe', advance: 'emerytury_zaliczka' },
  przychDzialOsobista: { source: 'DzialOsobista', cost: 'kosztDzialOsobista', advance: 'zalDzialOsobista' },
  przychUmZlec: { ...mandate, cost: 'kosztUmZlec', advance: 'zalUmZlec' },
  przychUmZlecDo26Roku: { ...mandate, ...young, cost: 'kosztUmZlecDo26Roku', advance: 'zalUmZlecDo26Roku' },
  przychUmZlecEmeryt: { ...mandate, ...senior, cost: 'kosztUmZlecEmeryt', advance: 'zalUmZlecEmeryt' },
  przychPrawaAutor: { source: 'PrawaAutor', cost: 'kosztPrawaAutor', advance: 'zalPrawaAutor' },
  przychPrawaAutorArt22: { source: 'PrawaAutor', cost: 'kosztPrawaAutorArt22', half: true },
  przychInneZrodla: { source: 'InneZrodla', cost: 'kosztInneZrodla', advance: 'zalInneZrodla' },
  przychEmeryturyZagr: { source: 'InneZrodla', abroad: true, advance: 'zalEmeryturyZagr' },
  przychPraktyki: { source: 'InneZrodla', advance: 'zalPraktyki' },
  przychPraktykiDo26Roku: { ...traineeship, ...young, advance: 'zalPraktykiDo26Roku' },
  przychMacierz: { ...maternity, advance: 'zalMacierz' },
  przychMacierzDo26Roku: { ...maternity, ...young, advance: 'zalMacierzDo26Roku' },
  przychMacierzEmeryt: { ...maternity, ...senior, advance: 'zalMacierzEmeryt' },
  przychRolnSpoldz: { source: 'InneZrodla', advance: 'zalRolnSpoldz' },
  przychAresztSkaz: { source: 'InneZrodla', advance: 'zalAresztSkaz' },
  przychFGSP: { source: 'InneZrodla', advance: 'zalFGSP' },
  przychCzynSpol: { source: 'DzialOsobista', cost: 'kosztCzynSpol', advance: 'zalCzynSpol' },
  przychUmAktywiz: { source: 'DzialOsobista', cost: 'kosztUmAktywiz', advance: 'zalUmAktywiz' },
  przychArt20_1: { source: 'InneZrodla' },
  przychArt20_2: { source: 'InneZrodla' },
  przychArt20_3: { source: 'InneZrodla' },
  przychArt20_4: { source: 'InneZrodla' },
  przychDzialGosp: { source: 'DzialGosp', exempt: 'przychDzialGospLimit', cost: 'kosztDzialGosp' },
  przychSpecjalnaRolna: { source: 'SpecjalnaRolna', cost: 'kosztSpecjalnaRolna' },
  przychNajem: { source: 'Najem', cost: 'kosztNajem' },
  przychNierej: { source: 'Nierej', cost: 'kosztNierej' },
  przychZbycie: { source: 'Zbycie', cost: 'kosztZbycie' },
  przychPrzetwProdukty: { source: 'PrzetwProdukty', cost: 'kosztPrzetwProdukty' },
};

/** Every taxable revenue of a person as it was entered. */
export function readRevenue({ incomes }: Person, year: string): Revenue[] {
  return [...incomes.flatMap((income) => readIncome(income, year)), ...readScholarships(incomes, year)];
}

function readIncome(income: DanePrzychody, year: string): Revenue[] {
  const revenues: Revenue[] = [];
  const amount = (member?: Member) => (member ? grosze(income[member]) : 0);
  for (const [member, rule] of Object.entries(RULES) as [TaxedIncome, Rule][]) {
    if (!income[member] && !(rule.cost && income[rule.cost]) && !(rule.advance && income[rule.advance])) continue;
    if (member === 'przychNajem' && isRentAbroadApart(income, year)) continue;
    const abroad = rule.abroad || isEarnedAbroad(income);
    const amounts = { revenue: positive(amount(member)), cost: amount(rule.cost), advance: amount(rule.advance) };
    // An advance on exempt revenue was paid all the same.
    if (abroad && isExemptAbroad(income)) Object.assign(amounts, { revenue: 0, cost: 0 });
    if (!amounts.revenue && !amounts.cost && !amounts.advance) continue;
    // A PIT-11 that was typed in knows no other costs of copyrights.
    const half = rule.half || (rule.cost === 'kosztPrawaAutor' && income.typ === 'DPit11' && !income.twojEpit);
    revenues.push(newRevenue({ ...rule, ...amounts, half, abroad, income }));
  }
  assignContributions(income, revenues);
  return revenues;
}

/** Scholarships above what is free of them. An old PIT-8C tells itself how much that is. */
function readScholarships(incomes: readonly DanePrzychody[], year: string): Revenue[] {
  const sum = (amounts: (income: DanePrzychody) => unknown) => total(incomes.map((income) => grosze(amounts(income))));
  const mayBeFree = sum(({ kwotaWolnaStypendium, przychStypendium, typ }) =>
    typ === 'DPit8C' ? kwotaWolnaStypendium : przychStypendium,
  );
  const revenue = positive(
    sum(({ przychStypendium }) => przychStypendium) - Math.min(mayBeFree, grosze(Stale.limitKwotaWolnaStypendium(year))),
  );
  const advance = sum(({ zalStypendium }) => zalStypendium);
  return revenue || advance ? [newRevenue({ source: 'InneZrodla', revenue, advance })] : [];
}

/** Whether all that the entry holds was earned abroad: a business may be carried on there. Of a PIT-11 only the pension was. */
function isEarnedAbroad({ pitzg_podwojne_opodatkowanie, typ }: DanePrzychody): boolean {
  const isBusiness = incomeKind(typ)?.traits.includes('business');
  return typ === 'DZagranicznePIT36' || Boolean(isBusiness && Number(pitzg_podwojne_opodatkowanie));
}

/** Whether the rent in the entry is a lump sum, so that this return neither taxes it nor counts it for the rate. */
export function isRentAbroadApart({ typ }: DanePrzychody, year: string): boolean {
  return typ === 'DZagranicznePIT36' && !lawOf(year).rentOnScale;
}
